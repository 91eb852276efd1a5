import { expect, test, vi } from 'vitest';
import type { ShopTalent } from '#src/battle/core/ShopWorld';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { GAMEMODE } from '#src/enums/run';
import { PlantCategories } from '#src/enums/team';
import { market, round } from './market';

const { apple, nut } = ActionPlant;

/** A ranked room whose shop draws vegetables from the first tier alone, unless the talent brings something else. */
const room = (shopTalent: Partial<ShopTalent>) => {
  const worked = vi.fn();
  const made = market({
    mode: GAMEMODE.pvp,
    cards: { hg: [1, 50], apple: [2, 5], nut: [3, 5] },
    world: { run: { getRoundConfig: () => ({ ...round, rank2: 0 }) }, shopTalent: { worked, ...shopTalent } },
  });
  return { ...made, worked };
};

test('an administrator brings one of his school, unless one waits frozen', () => {
  const { left, offers, pool, worked } = room({ getAdminSchool: () => PlantCategories.Guo });
  left.refreshShop();
  expect(offers()).toEqual(['hg', 'hg', 'hg', 'hg']);
  const { byTalent } = left.refreshShop(true);
  expect(byTalent).toHaveLength(1);
  expect(offers()[byTalent[0]!]).toBe('apple');
  expect(pool()).toMatchObject({ apple: 4, hg: 47 });
  left.shopPlants[byTalent[0]!]!.suo = true;
  expect(left.refreshShop(true).byTalent).toEqual([]);
  expect(worked).toHaveBeenCalledTimes(1);
});

test('the replicator fills the shop with the last opponent, and nothing else comes', () => {
  let copies: number[] | null = [apple, nut];
  const { left, offers } = room({ takeCopies: () => copies });
  left.refreshShop();
  expect(left.refreshShop(true)).toEqual({ plants: [0, 1], foods: [], byTalent: [0, 1], byRune: [] });
  expect(offers()).toEqual(['apple', 'nut', null, null]);
  expect(left.shopPlants[0]!.isReplicator).toBe(true);
  copies = null;
  left.refreshShop(true);
  expect(offers()).toEqual(['hg', 'hg', 'hg', 'hg']);
});

test('the discoverer finds a plant of the next tier, once while it waits', () => {
  const discovers = vi.fn(() => true);
  const { left, offers } = room({ discovers });
  const [place] = left.refreshShop(true).byTalent;
  expect(offers()[place!]).toBe('nut');
  left.shopPlants[place!]!.suo = true;
  expect(left.refreshShop(true).byTalent).toEqual([]);
  expect(discovers).toHaveBeenCalledTimes(1);
});

test('a blessing brings a copy of somebody on the board with every third refresh', () => {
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
