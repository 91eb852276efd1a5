import { randomInt } from 'node:crypto';
import { rhythms } from '#content/rewards/activities/rhythms';
import { treasurePlants } from '#content/rewards/activities/treasure';
import { giftPackConfig } from '#content/shop/giftPacks';
import { treasureKinds } from '#src/enums/PackKind';
import type { GiftPackRow } from '#src/tables/server/index';
import type { Activity } from './Activity';

/** Rows of chests, bought one after the other. */
export interface Treasure {
  /** 1 for who has been through it before. */
  isVeteran: 0 | 1;
  /** The place of each row's plant among those that it may have. */
  plants: number[];
  bought: number[];
}

const before = (pack: GiftPackRow): GiftPackRow[] =>
  giftPackConfig.filter(
    ({ groupId, intraClassId, type }) =>
      type[0] === pack.type[0] && groupId === pack.groupId && intraClassId < pack.intraClassId,
  );

export const treasure: Activity<Treasure> = {
  name: '船长的宝藏',
  rhythm: rhythms.treasure,
  fresh: (_account, { number }) => ({
    isVeteran: number > 1 ? 1 : 0,
    plants: treasurePlants.map((plants) => randomInt(plants.length)),
    bought: [],
  }),
  left: () => [],
  // Whether the player has seen it, only his device knows.
  isRed: () => false,
  stall: {
    kinds: treasureKinds,
    mayBuy: (_account, { bought, isVeteran }, pack) =>
      pack.type[0] === treasureKinds[isVeteran] &&
      !bought.includes(pack.id) &&
      before(pack).every(({ id }) => bought.includes(id)),
    plantOf: ({ plants }, { groupId }) => treasurePlants[groupId - 1]![plants[groupId - 1]!]!,
    sold({ bought }, { id }) {
      if (!bought.includes(id)) bought.push(id);
    },
  },
};
