import { expect, test, vi } from 'vitest';
import { Ecurrency } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { type OwnedRune, RuneQuality } from '#src/tables/rows/runes';
import { platformWorld } from '#tests/platform/fixture';
import { playerWorld } from '#tests/player/fixture';

const VIOLET = 79;
const AVERAGE = 7;
const ORANGE = 39;

const rune = (incrementId: number, more: Partial<OwnedRune> = {}): OwnedRune => ({
  incrementId,
  id: AVERAGE,
  level: 1,
  wornPlantId: -1,
  wornPlantIndex: -1,
  quality: RuneQuality.Blue,
  group: 0,
  exclusive: 0,
  ...more,
});
const orange = (incrementId: number, more: Partial<OwnedRune> = {}): OwnedRune =>
  rune(incrementId, { id: ORANGE, quality: RuneQuality.Orange, exclusive: VIOLET, ...more });
const onViolet = (slot: number): Partial<OwnedRune> => ({ wornPlantId: VIOLET, wornPlantIndex: slot });

interface Case {
  runes: OwnedRune[];
  star?: number;
  gold?: number;
  experience?: number;
  isOpen?: boolean;
}

/** A player with a violet and these runes. A level costs 100 gold, 10 experience and 2 copies, and takes 3 stars more. */
async function collection({ runes, star = 4, gold = 1000, experience = 10, isOpen = true }: Case) {
  const worn = runes.filter(({ wornPlantId }) => wornPlantId === VIOLET).map(({ incrementId }) => String(incrementId));
  const hear = vi.fn();
  const world = await playerWorld({
    server: {
      goldCoin: gold,
      userRuneExp: experience,
      userMaxCupNum: isOpen ? 9999 : 0,
      userCardMap: { [VIOLET]: JSON.stringify({ id: VIOLET, level: star, excessCardsNum: 0 }) },
      userCardsRuneInfo: { [VIOLET]: worn },
    },
    upper: { counters: { hear } },
  });
  const levels = (id: number) =>
    [2, 1].map((level) => ({ id, level, minStar: 3 * level - 2, lvUp: 2, lvExp: 10, lvMoney: 100 }));
  world.server.answer('rune/getConfigV1', {
    runeConfig: [],
    runeSkillValueConfig: [...levels(AVERAGE), ...levels(ORANGE)],
  });
  world.server.answer('rune/getV1', { userRunes: { all: { all: runes } } });
  const mgr = new RuneMgr();
  mgr.initServerData();
  await world.pass(1000);
  world.events.length = 0;
  return { ...world, mgr, hear, wornNow: () => gg.userMgr.getUserCardRune(VIOLET) };
}

test('the lobby is told once when both runes and tables are loaded, whatever came first', async () => {
  const { server, pass, toasts } = platformWorld();
  server.answer('rune/getConfigV1', { error: 0 });
  server.answer('rune/getV1', { error: 0, userRunes: { blue: { 7: [{ incrementId: '12', id: 7 }] } } });
  server.spoil('rune/getV1', 'error', 'refuse');
  const runes = new RuneMgr();
  let ready = 0;
  runes.initServerData(() => ready++);
  await pass(1000);
  expect(ready).toBe(0);
  server.answer('rune/getConfigV1', {
    error: 0,
    runeConfig: [],
    runeSkillValueConfig: [3, 1, 2].map((level) => ({ id: 7, level })),
  });
  await pass(5000);
  expect([ready, toasts.length]).toEqual([1, 3]);
  expect(runes.getRuneAllSkill(7).map(({ level }) => level)).toEqual([1, 2, 3]);
  runes.requestUserRunes((owned) => expect(owned).toEqual([{ incrementId: 12, id: 7 }]));
});

test('a player without runes gets into the lobby though the server sends no list of them', async () => {
  const { server, pass } = platformWorld();
  server.answer('rune/getConfigV1', { error: 0, runeConfig: [], runeSkillValueConfig: [] });
  server.answer('rune/getV1', { error: 0 });
  const ready = vi.fn();
  new RuneMgr().initServerData(ready);
  await pass(1000);
  expect(ready).toHaveBeenCalledOnce();
});

test('an upgrade costs gold, experience and copies; gold that comes before its answer is kept', async () => {
  const { mgr, server, pass, user, hear, events } = await collection({ runes: [rune(1), rune(2), rune(3)] });
  // No experience is left, so the server doesn't tell of any.
  server.answer('rune/upgradeV1', { userCoin: 900, upgradeRune: { incrementId: '1', level: 2 } });
  server.spoil('rune/upgradeV1', 'lose');
  const done = vi.fn();
  mgr.requestUpgrade(1, [2, 3], done);
  await pass(1000);
  user.changeCurrency(50, Ecurrency.JB);
  user.setUserRuneExp(user.getUserRuneExp() + 4);
  await pass(20_000);
  expect(done).toHaveBeenCalledExactlyOnceWith(rune(1, { level: 2 }));
  expect([user.JB, user.getUserRuneExp(), mgr.getRuneByIncrementId(2)]).toEqual([950, 4, null]);
  expect(hear).toHaveBeenCalledWith('runeUpgraded', []);
  expect(events).toContain('runeRedPoint');
});

test('a rune goes onto a plant and comes off again, alone or with all others', async () => {
  const { mgr, server, pass, wornNow } = await collection({ runes: [rune(1), orange(2)] });
  mgr.requestMosaic(VIOLET, 1, 1);
  mgr.requestMosaic(VIOLET, 2, 3);
  await pass(100);
  expect(wornNow()).toEqual(['1', '2']);
  expect(mgr.getRuneByIncrementId('2')).toMatchObject(onViolet(3));
  server.answer('rune/unloadV1', { unloadRune: rune(1) });
  mgr.requestUnload(VIOLET, 1);
  await pass(100);
  expect([wornNow(), mgr.getRuneByIncrementId(1)]).toEqual([['2'], rune(1)]);
  server.answer('rune/unloadAllV1', { unloadRunes: [orange(2)] });
  mgr.requestOnekeyUnload([2]);
  await pass(100);
  expect([wornNow(), mgr.getRuneByIncrementId(2)]).toEqual([[], orange(2)]);
});

test('a refusal changes nothing; the caller is told, and the player learns why', async () => {
  const { mgr, server, pass, toasts, events } = await collection({ runes: [rune(1, onViolet(1))] });
  const fail = vi.fn();
  server.answer('rune/decomposeV1', { error: 1, msg: '请先卸下符文' });
  server.answer('rune/unloadV1', { error: 1 });
  mgr.requestDecompose([1], undefined, fail);
  mgr.requestUnload(VIOLET, 1, undefined, fail);
  await pass(100);
  expect([fail.mock.calls.length, toasts, events]).toEqual([2, ['请先卸下符文'], []]);
  expect(mgr.isRuneInBag(AVERAGE)).toBe(true);
});

const paid = [rune(1, onViolet(1)), rune(2), rune(3)];

test.each<[string, boolean, Case]>([
  ['an orange rune whose plant wears none', true, { runes: [orange(1)] }],
  ['a better orange rune', true, { runes: [orange(1, { level: 2 }), orange(2, onViolet(3))] }],
  ['no better orange rune', false, { runes: [orange(1), orange(2, onViolet(3))] }],
  ['an orange rune in place of a blue one', true, { runes: [orange(1), rune(2, onViolet(3))] }],
  ['an orange rune for a higher star', false, { runes: [orange(1, { level: 2 })], star: 3 }],
  ['a level that can be paid', true, { runes: paid }],
  ['too little gold', false, { runes: paid, gold: 99 }],
  ['too little experience', false, { runes: paid, experience: 9 }],
  ['too few stars', false, { runes: paid, star: 3 }],
  ['a copy that is worn itself', false, { runes: [rune(1, onViolet(1)), rune(2), rune(3, onViolet(2))] }],
  ['copies of another rune', false, { runes: [rune(1, onViolet(1)), rune(2), rune(3, { id: AVERAGE + 1 })] }],
  ['the highest level', false, { runes: [rune(1, { ...onViolet(1), level: 2 }), rune(2), rune(3)] }],
  ['runes aren’t open yet', false, { runes: [orange(1)], isOpen: false }],
])('the red point: %s', async (_what, isShown, world) => {
  const { mgr } = await collection(world);
  expect(mgr.checkRedPoint(VIOLET)).toBe(isShown);
});
