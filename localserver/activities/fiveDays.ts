import { rhythms } from '#content/rewards/activities/rhythms';
import { packsOf } from '#content/shop/giftPacks';
import { fiveDayKinds } from '#src/enums/PackKind';
import type { Account } from '../accounts/Account';
import type { Activity } from './Activity';

/** Two series of packs. From each, the player can buy one pack a day. */
export interface FiveDays {
  /** 1 from the player's second round on. */
  isVeteran: 0 | 1;
  /** Number of packs bought from each series. */
  days: Record<string, number>;
  /** Plants that the player has chosen, by the pack that brings them. */
  chosen: Record<string, number>;
}

export const TIERS = [1, 2] as const;

export const rowOf = ({ isVeteran }: FiveDays, tier: number) => packsOf(fiveDayKinds[isVeteran][tier - 1]!);

export const isBoughtToday = ({ secrets }: Account, record: FiveDays, tier: number): boolean =>
  rowOf(record, tier).some(({ id }) => secrets.boughtToday[id]);

export const fiveDays: Activity<FiveDays> = {
  name: '连续充值',
  rhythm: rhythms.fiveDays,
  fresh: (_account, { number }) => ({ isVeteran: number > 1 ? 1 : 0, days: {}, chosen: {} }),
  left: () => [],
  isRed: (account, record) => (record.days[2] ?? 0) < rowOf(record, 2).length && !isBoughtToday(account, record, 2),
  stall: {
    goods: packsOf(...fiveDayKinds.flat()).map(({ id }) => id),
    mayBuy: (account, record, id) =>
      TIERS.some(
        (tier) => rowOf(record, tier)[record.days[tier] ?? 0]?.id === id && !isBoughtToday(account, record, tier),
      ),
    sold(record, id) {
      for (const tier of TIERS) {
        const day = rowOf(record, tier).findIndex((pack) => pack.id === id) + 1;
        if (day > 0) record.days[tier] = Math.max(day, record.days[tier] ?? 0);
      }
    },
  },
};
