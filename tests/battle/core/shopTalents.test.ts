import { expect, test } from 'vitest';
import { giveTalent, type TalentRecord } from '#src/battle/talents/matchTalents';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { market, round } from './market';

const { apple, nut } = ActionPlant;

/** A shop that draws vegetables from the first tier alone, unless the talent brings something else. */
function room(name: TalentRecord['name'], more: Partial<TalentRecord> = {}) {
  const now = { round: 0 };
  const made = market({
    mode: GAMEMODE.pvp,
    cards: { hg: [1, 50], apple: [2, 5], nut: [3, 5] },
    world: { run: { getRound: () => now.round, getRoundConfig: () => ({ ...round, rank2: 0 }) } },
  });
  giveTalent(made.battle, true, { name, numbers: [1], ...more });
  return { ...made, now };
}

test('the orchard administrator brings a fruit with each refresh, unless one waits frozen in the shop', () => {
  const { left, offers, pool } = room('guoYuanGuanLiYuan');
  left.refreshShop();
  expect(offers()).toEqual(['hg', 'hg', 'hg', 'hg']);
  const { byTalent } = left.refreshShop(true);
  expect(byTalent).toHaveLength(1);
  expect(offers()[byTalent[0]!]).toBe('apple');
  expect(pool()).toMatchObject({ apple: 4, hg: 47 });
  left.shopPlants[byTalent[0]!]!.suo = true;
  expect(left.refreshShop(true).byTalent).toEqual([]);
});

test('the replicator fills the next shop with the last opponent’s plants alone', () => {
  const { left, offers, pool } = room('fuZhiZhe', { numbers: [0], facts: [apple, nut] });
  left.refreshShop();
  expect([left.useTalent(), left.useTalent()]).toEqual([null, '每回合只能使用一次']);
  expect(left.refreshShop(true)).toEqual({ plants: [0, 1], foods: [], byTalent: [0, 1], byRune: [], first: [] });
  expect(offers()).toEqual(['apple', 'nut', null, null]);
  expect(left.shopPlants[0]!.isReplicator).toBe(true);
  expect(pool()).toMatchObject({ apple: 4, nut: 4, hg: 50 });
  left.refreshShop(true);
  expect(offers()).toEqual(['hg', 'hg', 'hg', 'hg']);
});

test('the discoverer brings plants of the next tier, a few in each preparation, and none while one waits', () => {
  const { left, now, offers, pool, world } = room('faXianZhe', { numbers: [2] });
  const [place] = left.refreshShop(true).byTalent;
  expect(offers()[place!]).toBe('nut');
  expect(pool()).toMatchObject({ nut: 4, hg: 47 });
  left.shopPlants[place!]!.suo = true;
  expect(left.refreshShop(true).byTalent).toEqual([]);
  left.shopPlants[place!]!.suo = false;
  expect([left.refreshShop(true), left.refreshShop(true)].map(({ byTalent }) => byTalent.length)).toEqual([1, 0]);
  now.round++;
  world.prepare().tell({ eventTime: SkillTime.BeginBeiZhan });
  expect(left.refreshShop(true).byTalent).toHaveLength(1);
});

test('a blessing brings a copy of a unit on the board with every third refresh', () => {
  const customer = { refreshShopCountForBigRound_shangshagnqian: 0 };
  const { battle, left, offers } = market({
    cards: { hg: [1, 50], apple: [3, 5] },
    save: { plantLeftData: [{ name: 'apple' }] },
    world: { customer },
  });
  battle.buffCards.addBuff(BuffCardType.ShangShangQian);
  const copies = [1, 2, 3, 4, 5, 6].map((count) => {
    battle.world.customer.refreshShopCountForBigRound_shangshagnqian = count;
    left.refreshShop(true);
    return offers().filter((name) => name === 'apple').length;
  });
  expect(copies).toEqual([0, 0, 1, 0, 0, 1]);
});
