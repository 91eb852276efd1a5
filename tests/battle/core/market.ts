import { sheets } from '#content/sheets';
import type { WorldChanges } from '#src/battle/core/plainWorld';
import type { StoredBattle } from '#src/battle/core/saving';
import { type BattleRows, battleTables } from '#src/battle/core/tables';
import { PlantTool } from '#src/battle/units/PlantTool';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { BuffRow, RoundRow } from '#src/tables/rows/index';
import { type FightSpec, fight } from '#tests/kit/fight';

export const round = { shopNum: 4, foodNum: 2, cardLV: 2, rank1: 100, rank2: 100, rank3: 100 } as RoundRow;

export interface Market extends FightSpec {
  /** Cards of the player's team: tier and copies. */
  cards?: { readonly [K in PlantName]?: readonly [tier: number, copies: number] };
  save?: StoredBattle;
  /** Plants have no talents of their own unless a test is about them. */
  hasTalents?: boolean;
  /** Blessing cards in place of the game's own. */
  buffs?: readonly BuffRow[];
  runes?: BattleRows;
}

export const someCards = { apple: [1, 5], hg: [1, 5], nut: [2, 5], pear: [3, 5] } as const;

/** A run that begins or goes on, with a shop of few cards. */
export function market({
  buffs,
  cards = someCards,
  hasTalents = false,
  runes,
  save = {},
  world: more = {},
  ...spec
}: Market = {}) {
  const own = {
    ...sheets,
    Card_card: sheets.Card_card.flatMap((card) => {
      const [rank, weight = 0] = cards[ActionPlant[card.cardID] as PlantName] ?? [];
      return rank ? { ...card, rank, weight } : [];
    }),
    cardTalent_cardTalent: hasTalents ? sheets.cardTalent_cardTalent : [],
    buff_buff: buffs ?? sheets.buff_buff,
  };
  const tables = battleTables(own, runes);
  const world: WorldChanges = {
    tables,
    tool: new PlantTool(tables),
    ...more,
    run: { getRoundConfig: () => round, ...more.run },
    customer: { getAllRoundNum: () => 9, ...more.customer },
  };
  const made = fight({ ...spec, world });
  made.battle.initData(save);
  const { left } = made.battle;
  return {
    world: made,
    battle: made.battle,
    left,
    /** What is on offer, by name. */
    offers: () => left.shopPlants.map(({ plantData }) => plantData && ActionPlant[plantData.action]),
    /** Copies that can still come up. */
    pool: () =>
      Object.fromEntries(
        left._cardList.flatMap((tier) => Object.entries(tier)).map(([id, n]) => [ActionPlant[Number(id)], n]),
      ),
  };
}
