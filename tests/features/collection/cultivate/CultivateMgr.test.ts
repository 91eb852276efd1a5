import { expect, test, vi } from 'vitest';
import { sheets } from '#content/sheets';
import type { Battle } from '#src/battle/core/Battle';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { PlantCategories } from '#src/enums/team';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { SkillChange } from '#src/features/collection/cultivate/lookups';
import { forgetSingles } from '#src/framework/single';
import { getPlantSkill } from '#src/framework/text/plantSkills';
import { vq_common } from '#src/platform/vq_common';
import { Bossskill_Config, Card_Level_Config, cardSkill_Config, cardTalent_Config } from '#src/tables/configs';
import type { SkinRow } from '#src/tables/server/index';
import { plug } from '#src/upper/index';
import { playerWorld } from '#tests/player/fixture';

const { strawberry, apple, banana, juzi, hg, parasiticgrass } = ActionPlant;

type Own = { [K in PlantName]?: [level: number, copies: number] };

/** A player with these plants, who can pay the first levels. */
async function collection(own: Own, world: Parameters<typeof playerWorld>[0] = {}) {
  const plants = Object.entries(own).map(([name, [level, excessCardsNum]]) => {
    const id = ActionPlant[name as PlantName];
    return [id, JSON.stringify({ id, level, excessCardsNum })];
  });
  const server = { goldCoin: 1000, userCardMap: Object.fromEntries(plants), ...world.server };
  const player = await playerWorld({ ...world, server });
  Card_Level_Config.InitDataWith(sheets.Card_card);
  cardSkill_Config.InitDataWith(sheets.cardSkill_cardSkill);
  cardTalent_Config.InitDataWith(sheets.cardTalent_cardTalent);
  return { ...player, mgr: plugged() };
}

function plugged(): CultivateMgr {
  plug({ cultivate: CultivateMgr.Inst });
  return CultivateMgr.Inst;
}

const PATH = 'card/cardUpgradeV1';
const raised = { cardInfo: { id: strawberry, level: 2, excessCardsNum: 1 } };

test('an upgrade takes the gold once the server agrees, unlocks the star’s look, and is counted', async () => {
  const hear = vi.fn();
  const look = { id: 901, cardId: strawberry, lockStar: 1 } as SkinRow;
  const { mgr, server, pass, user, events } = await collection(
    { strawberry: [1, 3] },
    { tables: { skinConfig: [look] }, upper: { counters: { hear } } },
  );
  server.answer(PATH, raised);
  // The first reply is lost: the request is sent again, and carried out once.
  server.spoil(PATH, 'lose');
  const [done, doneLater, fail] = [vi.fn(), vi.fn(), vi.fn()];
  mgr.plantUpgrade(strawberry, done, fail);
  await pass(1000);
  expect([user.JB, done.mock.calls.length]).toEqual([1000, 0]);
  // Meanwhile the player has left the page and come back.
  mgr.plantUpgrade(strawberry, doneLater, fail);
  await pass(20_000);
  for (const heard of [done, doneLater]) expect(heard).toHaveBeenCalledExactlyOnceWith(raised.cardInfo);
  expect(user.JB).toBe(1000 - mgr.getPlantUpStarConfig(strawberry, 1).coin);
  expect([user.getMyPlant(strawberry), user.IsHavePlantSkin(901)]).toEqual([raised.cardInfo, 1]);
  expect(new Set(server.to(PATH).map(({ body }) => body.requestId)).size).toBe(1);
  expect(hear).toHaveBeenCalledExactlyOnceWith('plantUpgraded', [strawberry]);
  expect(events).toContain(`Card_Upgrade ${JSON.stringify(raised.cardInfo)}`);
  expect(fail).not.toHaveBeenCalled();
});

test('copies that came while an upgrade waited for its answer are kept', async () => {
  const { mgr, server, pass, user } = await collection({ strawberry: [1, 3] });
  server.answer(PATH, raised);
  server.spoil(PATH, 'lose');
  mgr.plantUpgrade(strawberry);
  await pass(1000);
  user.addPlantCards(strawberry, 5);
  await pass(20_000);
  expect(user.getMyPlant(strawberry)).toEqual({ id: strawberry, level: 2, excessCardsNum: 6 });
});

test.each<[string, Own, object, string[]]>([
  ['refused', { strawberry: [1, 3] }, { error: 10 }, ['升级失败']],
  ['refused without a word', { strawberry: [1, 3] }, { error: 14 }, []],
  ['at its highest level', { strawberry: [16, 99] }, raised, []],
  ['without copies', { strawberry: [1, 0] }, raised, []],
  ['of a plant that isn’t owned', {}, raised, []],
])('an upgrade %s costs nothing, and its caller learns that it has failed', async (_why, own, reply, told) => {
  const { mgr, server, pass, user, toasts } = await collection(own);
  server.answer(PATH, reply);
  const [done, fail] = [vi.fn(), vi.fn()];
  mgr.plantUpgrade(strawberry, done, fail);
  await pass(1000);
  expect([done.mock.calls.length, fail.mock.calls.length, user.JB, toasts]).toEqual([0, 1, 1000, told]);
});

test('the book shows first what is new, then what can be raised, then the best plants', async () => {
  const { mgr, user } = await collection({ strawberry: [5, 0], apple: [1, 3], juzi: [2, 0], hg: [3, 0] });
  user.addPlantCards(banana, 1);
  const { hasGet, notGet } = mgr.getShowPlantData(1);
  expect(hasGet.map(({ id }) => id)).toEqual([banana, apple, juzi, strawberry, hg]);
  expect(notGet.every(({ rank, id }) => rank === 1 && !user.getMyPlant(id))).toBe(true);
  const fruits = mgr.getShowPlantData(0, PlantCategories.Guo);
  expect(fruits.hasGet.map(({ id }) => id)).toEqual([apple, juzi]);
  const qualities = fruits.notGet.map(({ quality }) => quality);
  expect(qualities).toEqual(qualities.toSorted((a, b) => b - a));
});

test('a plant is new until something is done with it; after the next start, from the next plant on', async () => {
  const { mgr, user } = await collection({});
  user.addPlantCards(banana, 1);
  user.addPlantCards(apple, 1);
  expect(mgr.allCultivateExistNewRedPoint()).toBe(true);
  forgetSingles();
  const next = plugged();
  expect([next.showNewLabel(banana), next.allCultivateExistNewRedPoint()]).toEqual([false, false]);
  user.addPlantCards(apple, 1);
  expect([banana, apple, juzi].map((id) => next.showNewLabel(id))).toEqual([true, false, false]);
  next.seeNewPlants();
  expect([next.showNewLabel(banana), next.allCultivateExistNewRedPoint()]).toEqual([true, false]);
  next.hideNewLable(banana);
  expect(next.showNewLabel(banana)).toBe(false);
});

test('what is new for one player isn’t for the next one on the same device', async () => {
  const { mgr, user } = await collection({});
  user.addPlantCards(banana, 1);
  expect(mgr.showNewLabel(banana)).toBe(true);
  vi.spyOn(vq_common.mpsdk, 'openid', 'get').mockReturnValue('somebody else');
  forgetSingles();
  const next = plugged();
  expect([next.showNewLabel(banana), next.allCultivateExistNewRedPoint()]).toEqual([false, false]);
  next.addNewPlant(banana);
  expect(next.showNewLabel(banana)).toBe(true);
});

const steps = [10, 20, 30].map((proficientNum, i) => ({ id: i + 1, proficientNum, rewardInfoBeans: [] }));

test('proficiency fills its steps in turn; each gives its reward once', async () => {
  const { mgr, server, pass, toasts } = await collection({}, { tables: { proficientConfig: steps } });
  mgr.initCardProficientData({ [hg]: '[1]' }, { [hg]: '35', [apple]: 60, [juzi]: 10 });
  expect([hg, apple, juzi, banana].map((id) => mgr.getCardProficient(id))).toEqual([
    { index: 2, proficient: 5 },
    { index: 3, proficient: 0 },
    { index: 1, proficient: 0 },
    { index: 0, proficient: 0 },
  ]);
  const rewardInfoBeans = [{ rewardType: 1, detailRewardType: 2, rewardNum: 500 }];
  server.answer('card/getCardProficientRewardV1', { rewardInfoBeans });
  server.spoil('card/getCardProficientRewardV1', 'lose');
  const claim = mgr.receiveProficientReward(hg, 2);
  await pass(10_000);
  expect(await claim).toEqual(rewardInfoBeans);
  expect([mgr.proficientCanReceive(hg), mgr.proficientCanReceive(juzi)]).toEqual([false, true]);
  server.answer('card/getCardProficientRewardV1', { error: 7, msg: '暂时不能领取' });
  const refused = mgr.receiveProficientReward(juzi, 1);
  await pass(100);
  expect([await refused, toasts.at(-1), mgr.proficientCanReceive(juzi)]).toEqual([null, '暂时不能领取', true]);
});

test('a step of proficiency stays taken when the answer to an earlier one comes after its own', async () => {
  const path = 'card/getCardProficientRewardV1';
  const { mgr, server, pass } = await collection({}, { tables: { proficientConfig: steps } });
  mgr.initCardProficientData(null, { [hg]: 35 });
  server.answer(path, { rewardInfoBeans: [], cardProficientRewardStateMap: { [hg]: '[1]' } });
  server.spoil(path, 'lose');
  void mgr.receiveProficientReward(hg, 1);
  await pass(100);
  server.answer(path, { rewardInfoBeans: [], cardProficientRewardStateMap: { [hg]: '[1,2]' } });
  void mgr.receiveProficientReward(hg, 2);
  await pass(10_000);
  expect(mgr.proficientCanReceive(hg)).toBe(false);
});

const unit = (id: number, { isClone = false, parasiticTimes = 0 } = {}) => ({
  getActionPlant: () => id,
  isClone: () => isClone,
  parasiticTimes,
});
const fighting = (...row: (ReturnType<typeof unit> | null)[]) => ({
  gameMgr: { battle: { getAllPlants: () => row } as unknown as Battle },
});

test('a won fight counts towards the proficiency of each of the player’s own plants in the row', async () => {
  const row = [unit(apple, { parasiticTimes: 1 }), null, unit(apple), unit(juzi, { isClone: true }), unit(banana)];
  const pvp = { editor_isTryPlant: (id: number) => id === banana, editor_getTryUseStarLevel: () => 5 };
  const { mgr, server, pass } = await collection(
    { apple: [1, 0], juzi: [1, 0], parasiticgrass: [2, 0] },
    { mode: GAMEMODE.pvp, upper: { ...fighting(...row), pvp } },
  );
  server.answer('card/addCardProficientV1', { cardProficientMap: { [apple]: 3 } });
  mgr.addCardProficient();
  await pass(100);
  expect(server.to('card/addCardProficientV1').map(({ body }) => body.cardIds)).toEqual([[apple, parasiticgrass]]);
  expect(mgr.cardProficientMap).toEqual({ [apple]: 3 });
});

test('a won fight counts for proficiency though its report gets lost, and a late answer undoes nothing', async () => {
  const path = 'card/addCardProficientV1';
  const { mgr, server, pass } = await collection({ apple: [1, 0] }, { upper: fighting(unit(apple)) });
  server.spoil(path, 'drop', 'drop', 'lose');
  server.answer(path, { cardProficientMap: { [apple]: 1 } });
  mgr.addCardProficient();
  await pass(20_000);
  expect(server.to(path)).toHaveLength(1);
  server.answer(path, { cardProficientMap: { [apple]: 2 } });
  mgr.addCardProficient();
  await pass(60_000);
  expect(server.to(path)).toHaveLength(3);
  expect(mgr.cardProficientMap).toEqual({ [apple]: 2 });
});

test.each([GAMEMODE.test, GAMEMODE.battle1v1_replay])('fights in mode %i bring plants no proficiency', async (mode) => {
  const { mgr, server, pass } = await collection({ apple: [1, 0] }, { mode, upper: fighting(unit(apple)) });
  mgr.addCardProficient();
  await pass(100);
  expect(server.to('card/addCardProficientV1')).toEqual([]);
});

test('a battle item can be unlocked if the player has the gold or the diamonds for it', async () => {
  const item = (itemId: number, unlock: number, unlockNum: number, rank = 1) => ({ itemId, unlock, unlockNum, rank });
  const rows = [item(1, 2, 1000), item(2, 1, 50, 2), item(3, -1, 0), item(4, 2, 5, 0), item(5, 2, 1001, 3)];
  const tables = { fightItemConfig: rows as never };
  const { mgr, server, pass, user } = await collection({}, { tables, server: { diamonds: 49 } });
  mgr.fightItemIds = [9];
  mgr.fightItemIds = null;
  expect(rows.map(({ itemId }) => mgr.isPropsUnlock(itemId))).toEqual([true, false, false, true, false]);
  expect([0, 1, 2, 3].map((rank) => mgr.isPhasePropsUnlock(rank))).toEqual([true, true, false, false]);
  server.answer('shop/buyFightItemV1', {});
  mgr.unlockProps(mgr.getPropsConfig(1)!);
  await pass(100);
  expect([mgr.fightItemIds, user.JB, mgr.allPropsHaveUnlock()]).toEqual([[9, 1], 0, false]);
});

test('a skill is described with its numbers, and each level with what it changes', async () => {
  const { mgr } = await collection({ hg: [3, 0] });
  expect(getPlantSkill(hg, null, {})).toMatch(/\d/);
  const changes = Array.from({ length: 5 }, (_, i) => mgr.getSkillUpState(hg, i + 1));
  expect(changes[0]).toBe(SkillChange.noLevelBefore);
  expect(changes).toContain(SkillChange.none);
  expect(changes.some((change) => change > 0)).toBe(true);
});

test('the description of a boss names only the totems of its own difficulty', async () => {
  await collection({});
  Bossskill_Config.InitDataWith(sheets.Bossskill_Card_Level);
  const { boss_luobo, boss_luobo_hard, boss_luobo_lunatic } = ActionPlant;
  const totems = (boss: ActionPlant) => getPlantSkill(boss, 1, {}).match(/..(?=图腾：)/g);
  expect([boss_luobo, boss_luobo_hard, boss_luobo_lunatic].map(totems)).toEqual([
    ['雷电'],
    ['烈焰', '雷电'],
    ['铁壁', '烈焰', '雷电'],
  ]);
});
