import { expect, test, vi } from 'vitest';
import { getSignShowData } from '#src/battle/run/signIn';
import { ActionPlant } from '#src/enums/ActionPlant';
import { ERewardTypes as Kind } from '#src/enums/rewards';
import { DayType } from '#src/enums/states';
import { formartReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { getRewardQuality } from '#src/ui/cells/rewardRecords';
import { panelWorld } from '#tests/kit/panelWorld';
import { playerWorld } from '#tests/player/fixture';

test('a list of rewards is read from its text', () => {
  expect(formartReward('1|5|100;2|26|1')).toEqual([
    { rewardType: Kind.props, detailRewardType: 5, rewardNum: 100 },
    { rewardType: Kind.card, detailRewardType: 26, rewardNum: 1 },
  ]);
  expect(formartReward('')).toEqual([]);
});

test('rewards of every kind are ranked', async () => {
  await playerWorld();
  const quality = (rewardType: Kind, detailRewardType: number) =>
    getRewardQuality({ rewardType, detailRewardType, rewardNum: 1 });
  expect([
    quality(Kind.props, 1),
    quality(Kind.card, ActionPlant.juzi),
    quality(Kind.optionalCard, 3),
    quality(Kind.optionalCard, 22),
    quality(Kind.battleProps, 1),
    quality(Kind.mapSkin, 1),
  ]).toEqual([3, 2, 3, 2, 3, 0]);
});

test('rewards are shown and credited, and the caller hears of the end, also when there is nothing to show', async () => {
  const { run, panelOf, user } = await panelWorld();
  const [closed, nothing] = [vi.fn(), vi.fn()];
  const skin = { rewardType: Kind.skin, detailRewardType: 77, rewardNum: 1 };
  const choice = { rewardType: Kind.optionalCard, detailRewardType: 1, rewardNum: 1 };
  gg.gameMgr.getRewardTip([choice], '测试', nothing);
  expect(nothing).toHaveBeenCalledTimes(1);
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  gg.gameMgr.getRewardTip([{ rewardType: Kind.props, detailRewardType: 2, rewardNum: 5 }, skin], '测试', closed);
  await run(3);
  expect([user.JB, user.IsHavePlantSkin(77), closed.mock.calls.length]).toEqual([5, 1, 0]);
  expect(panelOf(PanelConfigs.commonGotTips).isValid).toBe(true);
  gg.panelRouter.hide({ panel: PanelConfigs.commonGotTips });
  await run(1);
  expect(closed).toHaveBeenCalledTimes(1);
});

const { SIGNED, CURDAY, CANSIGN, CANTSIGN } = DayType;

test.each<[day: number, first: number, isFirstLoop: boolean, states: DayType[]]>([
  [1, 1, true, [CURDAY, ...Array(6).fill(CANTSIGN)]],
  [7, 1, true, [SIGNED, ...Array(5).fill(CANSIGN), CURDAY]],
  [8, 8, true, [CURDAY, ...Array(6).fill(CANTSIGN)]],
  [28, 22, true, [...Array(6).fill(CANSIGN), CURDAY]],
  [29, 1, false, [CURDAY, ...Array(6).fill(CANTSIGN)]],
  [57, 1, false, [CURDAY, ...Array(6).fill(CANTSIGN)]],
])('the sign-in of day %i shows the week from day %i', async (userLoginDay, first, isFristLoop, states) => {
  await playerWorld({ tables: { signInConfig: Array(28).fill({}) } });
  const week = getSignShowData({ userLoginDay, signInStateMap: userLoginDay === 7 ? { 1: '1' } : {} });
  expect(week).toMatchObject({ isFristLoop, red: true });
  const days = Object.entries(week.signData);
  expect(days.map(([day]) => Number(day))).toEqual(Array.from({ length: 7 }, (_, i) => first + i));
  expect(days.map(([, { signType }]) => signType)).toEqual(states);
});

/** The player is offered a reward for diamonds and takes it. */
async function offered(diamonds: number, reply: object, save = {}) {
  const world = await panelWorld({ server: { diamonds }, save });
  world.server.answer('itemSpend/spendItemV1', reply);
  const asked = world.catchOpenings();
  const heard: string[] = [];
  const offer = (answer: 'fn' | 'fnNo') => {
    gg.gameMgr.videoFailConsumeDiamond(
      () => heard.push('paid'),
      () => heard.push('failed'),
      () => heard.push('declined'),
    );
    const question = asked.splice(0)[0]?.data as Record<typeof answer, () => void> | undefined;
    question?.[answer]();
    return world.run(0.2);
  };
  return { ...world, heard, offer };
}

test('diamonds replace a video that can’t be shown only if the server takes them', async () => {
  const yes = await offered(50, { error: 0 });
  await yes.offer('fn');
  await yes.offer('fnNo');
  expect([yes.heard, yes.user.serverData.diamonds]).toEqual([['paid', 'declined'], 30]);
  const no = await offered(5, { error: 1, msg: '数量不足' });
  await no.offer('fn');
  expect([no.heard, no.user.serverData.diamonds, no.toasts]).toEqual([['failed'], 5, ['数量不足']]);
});

test('a player who closed the game while paying for a video doesn’t pay twice', async () => {
  const { clock, heard, offer, server, user } = await offered(50, { error: 0 });
  const before = { error: 0, bookedAt: clock.now() };
  server.answer('itemSpend/spendItemV1', before);
  server.spoil('itemSpend/spendItemV1', 'lose');
  await offer('fn');
  expect(heard).toEqual([]);
  vq_common.servertime.setServertime(clock.now());
  user.initServerData({ diamonds: 30 });
  await offer('fn');
  expect([heard, user.serverData.diamonds]).toEqual([['paid'], 30]);
  expect(new Set(server.to('itemSpend/spendItemV1').map(({ body }) => body.requestId)).size).toBe(1);
  server.answer('itemSpend/spendItemV1', { error: 0 });
  await offer('fn');
  expect([heard, user.serverData.diamonds]).toEqual([['paid', 'paid'], 10]);
});

test('diamonds can replace a video ten times a day', async () => {
  const { heard, offer, clock } = await offered(1000, { error: 0 });
  for (let i = 0; i < 11; i++) await offer('fn');
  expect(heard).toEqual([...Array(10).fill('paid'), 'failed']);
  clock.advance(24 * 60 * 60 * 1000);
  await offer('fn');
  expect(heard.at(-1)).toBe('paid');
});
