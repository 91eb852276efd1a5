import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';

const { getTL } = PanelConfigs;

async function shortOf({ stamina = 3, diamonds = 80, refusal = '' } = {}) {
  const physicalStrengthData = {
    userPhysicalStrength: stamina,
    maxPhysicalStrength: 30,
    physicalStrengthLastRecoveryTime: 1,
    physicalStrengthRecoveryNeedTime: 9e15,
    physicalStrengthBuyDailyNum: {},
    physicalStrengthAdRecoveryNum: 10,
    physicalStrengthAdBuyDailyMaxNum: 5,
    physicalStrengthDiamondsRecoveryNum: 10,
    physicalStrengthDiamondsBuyDailyMaxNum: 5,
    physicalStrengthDiamondsBuySpendNum: 50,
  };
  const world = await panelWorld({ server: { diamonds, physicalStrengthData } });
  const bought = { error: 0, userPhysicalStrength: stamina + 10, physicalStrengthLastRecoveryTime: -7 };
  for (const way of ['ad', 'diamonds'] as const)
    world.server.answer(`physicalStrength/${way}BuyPhysicalStrengthV1`, refusal ? { error: 1, msg: refusal } : bought);
  const panel = await world.open(getTL);
  const press = async (name: string) => {
    world.tap(panel.descendant(name)!);
    await world.run(1);
    const times = Object.values(world.user.getTLServerData().physicalStrengthBuyDailyNum);
    return [world.user.TL, world.user.getServerData().diamonds, times];
  };
  return { ...world, press };
}

test.each([
  ['a video', '_btVideoGet', [13, 80, [1, 0]]],
  ['diamonds', '_btDiamonGet', [13, 30, [0, 1]]],
])('stamina comes for %s, and the window closes', async (_what, button, expected) => {
  const { isOpen, press } = await shortOf();
  vq_common.platform.showRewardedVideoAd = ({ reward }) => reward?.();
  expect(await press(button)).toEqual(expected);
  expect(isOpen(getTL)).toBe(false);
});

test.each([
  [3, '今日次数已用完', ReportDef.P20703],
  [30, '体力已满', ReportDef.P20704],
])('no video plays once those of the day are used up: at %s stamina %s', async (stamina, reason, report) => {
  const { press, toasts, user } = await shortOf({ stamina });
  const play = vi.spyOn(vq_common.platform, 'showRewardedVideoAd');
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  for (let video = 0; video < 5; video++) user.addVideoGetTlTime();
  await press('_btVideoGet');
  expect([play.mock.calls.length, toasts.at(-1)]).toEqual([0, reason]);
  expect(reports.mock.calls).toEqual([[report, String(stamina), '50_0']]);
});

test('stamina that is spent before a late answer arrives stays spent', async () => {
  const { press, server, user, run } = await shortOf();
  server.spoil('physicalStrength/adBuyPhysicalStrengthV1', 'lose');
  vq_common.platform.showRewardedVideoAd = ({ reward }) => reward?.();
  await press('_btVideoGet');
  user.changeCurrency(-3, Ecurrency.TL);
  await run(10);
  expect(user.TL).toBe(10);
});

test('stamina for a second video isn’t counted twice when the first one isn’t answered yet', async () => {
  const { open, run, server, tap, user } = await servedWorld({
    own: ({ physicalStrengthData }) => {
      physicalStrengthData.userPhysicalStrength = 3;
    },
  });
  vq_common.platform.showRewardedVideoAd = ({ reward }) => reward?.();
  server.spoil('physicalStrength/adBuyPhysicalStrengthV1', 'lose');
  for (let video = 0; video < 2; video++) {
    tap((await open(getTL)).descendant('_btVideoGet')!);
    await run(1);
  }
  await run(8);
  expect(user.TL).toBe(23);
});

test('a video brings its stamina even if the last missing point has come back while it played', async () => {
  const { clock, game, open, run, tap, toasts } = await servedWorld({
    own: ({ physicalStrengthData: stamina }) => {
      stamina.userPhysicalStrength = stamina.maxPhysicalStrength - 1;
      stamina.physicalStrengthLastRecoveryTime =
        services.wall.now() - stamina.physicalStrengthRecoveryNeedTime + 20_000;
    },
  });
  vq_common.platform.showRewardedVideoAd = ({ reward }) => {
    clock.advance(30_000);
    reward?.();
  };
  tap((await open(getTL)).descendant('_btVideoGet')!);
  await run(1);
  expect(game.own(() => {})).toMatchObject({ physicalStrengthData: { userPhysicalStrength: 40 } });
  expect(toasts).toEqual([]);
});

test.each([
  ['the answer', 'lose'],
  ['the purchase', 'drop'],
] as const)('stamina that comes back while the device sleeps counts once, though %s got lost', async (_what, how) => {
  const { clock, game, open, run, server, tap, user } = await servedWorld({
    own: ({ physicalStrengthData }) => {
      physicalStrengthData.userPhysicalStrength = 3;
    },
  });
  vq_common.platform.showRewardedVideoAd = ({ reward }) => reward?.();
  user.loopCheckSState();
  server.spoil('physicalStrength/adBuyPhysicalStrengthV1', how);
  tap((await open(getTL)).descendant('_btVideoGet')!);
  await run(1);
  clock.advance(HOUR);
  await run(10);
  expect(game.own(() => {})).toMatchObject({ physicalStrengthData: { userPhysicalStrength: user.TL } });
});

test('a purchase from before midnight doesn’t count towards the new day’s limit', async () => {
  const { press, server } = await shortOf();
  const yesterday = { bookedAt: vq_common.servertime.now - DAY };
  const bought = { userPhysicalStrength: 13, physicalStrengthLastRecoveryTime: -7, ...yesterday };
  server.answer('physicalStrength/diamondsBuyPhysicalStrengthV1', bought);
  expect(await press('_btDiamonGet')).toEqual([13, 30, [0, 0]]);
});

test.each([
  ['体力已满', { stamina: 30 }, '_btVideoGet', true],
  ['体力已满', { stamina: 30 }, '_btDiamonGet', true],
  ['钻石不足', { stamina: 30, diamonds: 49 }, '_btDiamonGet', true],
  ['今日次数已用完', { refusal: '今日次数已用完' }, '_btDiamonGet', false],
])('%s: nothing is bought (%o)', async (reason, state, button, staysOpen) => {
  const { isOpen, press, toasts } = await shortOf(state);
  const { stamina = 3, diamonds = 80 } = { ...state } as { stamina?: number; diamonds?: number };
  expect(await press(button)).toEqual([stamina, diamonds, [0, 0]]);
  expect([toasts.at(-1), isOpen(getTL)]).toEqual([reason, staysOpen]);
});
