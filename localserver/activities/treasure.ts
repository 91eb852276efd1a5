import { rhythms } from '#content/rewards/activities/rhythms';
import { treasurePlants } from '#content/rewards/activities/treasure';
import { packsOf } from '#content/shop/giftPacks';
import { treasureKinds } from '#src/enums/PackKind';
import type { GiftPackRow } from '#src/tables/server/index';
import { growing } from '../accounts/plants';
import { oneOf } from '../luck';
import type { Activity } from './Activity';

/** Rows of chests, bought one after the other. */
export interface Treasure {
  /** 1 from the player's second round on. */
  isVeteran: 0 | 1;
  /** For each row of chests, the index of its plant in the row's own list of `treasurePlants`. */
  plants: number[];
  bought: number[];
}

const chests = treasureKinds.map((kind) => packsOf(kind));
const chestOf = (id: number): GiftPackRow => chests.flat().find((pack) => pack.id === id)!;

/** Chests that come before this one in its row. */
const before = ({ groupId, intraClassId, type }: GiftPackRow): GiftPackRow[] =>
  packsOf(type[0]!).filter((pack) => pack.groupId === groupId && pack.intraClassId < intraClassId);

export const treasure: Activity<Treasure> = {
  name: '船长的宝藏',
  rhythm: rhythms.treasure,
  fresh: (account, { number }) => ({
    isVeteran: number > 1 ? 1 : 0,
    plants: treasurePlants.map((plants) => {
      const open = growing(
        account,
        plants.map((id) => ({ id })),
      );
      return plants.indexOf(oneOf(open).id);
    }),
    bought: [],
  }),
  left: () => [],
  // Only the client knows whether the player has seen the chests.
  isRed: () => false,
  stall: {
    goods: chests.flat().map(({ id }) => id),
    mayBuy: (_account, { bought, isVeteran }, id) =>
      chests[isVeteran]!.some((pack) => pack.id === id) &&
      !bought.includes(id) &&
      before(chestOf(id)).every((pack) => bought.includes(pack.id)),
    plantOf({ plants }, id) {
      const { groupId } = chestOf(id);
      return treasurePlants[groupId - 1]![plants[groupId - 1]!]!;
    },
    sold({ bought }, id) {
      if (!bought.includes(id)) bought.push(id);
    },
  },
};
