import { ActivityLimitId } from '#src/enums/limitActivities';
import { fiveDayKinds } from '#src/enums/PackKind';
import { DAY, dayOf } from '#src/framework/data/TimeUtils';
import { single } from '#src/framework/single';
import { vq_common } from '#src/platform/vq_common';
import { packsOf } from '#src/player/purchases/GiftPacks';
import { readChoice } from '#src/tables/rows/plantChoice';
import type { GiftPackRow, GoodsReward } from '#src/tables/server/index';
import { LimitedMgr } from '../LimitedMgr';

export enum ContinuousRechargeTier {
  BaseRecharge = 1,
  AdvanceRecharge = 2,
}

/** How far the player is in a row of packs. */
export interface PackDays {
  /** The pack of the day that is shown, from 1. */
  day: number;
  shown: GiftPackRow;
  /** What the next purchase brings; null when all are bought. */
  next: GiftPackRow | null;
  isBoughtToday: boolean;
  bought: number;
  /** How many packs there are; the last one brings the prize. */
  days: number;
  last: GiftPackRow;
  /** The days that are left suffice for all packs. */
  isInReach: boolean;
  prize: GoodsReward;
}

/** The activity that offers a pack a day, in two rows. */
export class ContinuousRechargRequest extends LimitedMgr<'commercialActivity/xsFiveDayActivityHomePageV1'> {
  static getInstance(): ContinuousRechargRequest {
    return single(ContinuousRechargRequest);
  }

  protected override readonly homePath = 'commercialActivity/xsFiveDayActivityHomePageV1';
  protected override readonly id = ActivityLimitId.ContinuousRecharge;

  /** How far the player is in a row of packs; null while nothing is known. */
  daysOf(tier: ContinuousRechargeTier): PackDays | null {
    const { home } = this;
    const kind = home && fiveDayKinds[home.fiveDayActivityPlayerState === 0 ? 0 : 1][tier - 1];
    const packs = kind ? packsOf(kind) : [];
    const last = packs.find(({ reward2 }) => reward2.length > 0);
    if (!home || !last) return null;
    const bought = home.fiveDayActivityDayPurchasedMap[tier] ?? 0;
    const isBoughtToday = !!home.fiveDayDailyPurchasedStateMap[tier];
    const day = Math.min(packs.length, isBoughtToday ? bought : bought + 1);
    const daysLeft = Math.round((dayOf(this.end - 1) - dayOf(vq_common.servertime.now)) / DAY);
    const isInReach = bought + daysLeft + (isBoughtToday ? 0 : 1) >= packs.length;
    return {
      day,
      bought,
      isBoughtToday,
      isInReach,
      last,
      days: packs.length,
      shown: packs[day - 1]!,
      next: packs[bought] ?? null,
      prize: last.reward2[0]!,
    };
  }

  /** The plant that a pack will bring; 0 while the player hasn't chosen. */
  chosenIn({ id }: GiftPackRow): number {
    return this.home?.fiveDayActivitySelfCardMap[id] ?? 0;
  }

  /** Tells the server which plant a pack is to bring; false when it refuses. */
  async setContinuousRechargCard(pack: GiftPackRow, cardId: number): Promise<boolean> {
    const fields = { giftPackId: pack.id, cardId };
    const reply = await this.take('commercialActivity/xsActivitySyncSelfCardIdV1', fields, (_reply, home) => ({
      fiveDayActivitySelfCardMap: { ...home.fiveDayActivitySelfCardMap, [pack.id]: cardId },
    }));
    return reply !== null;
  }

  addPack(tier: ContinuousRechargeTier): void {
    this.noteBought(({ fiveDayActivityDayPurchasedMap: bought, fiveDayDailyPurchasedStateMap: today }) => ({
      fiveDayActivityDayPurchasedMap: { ...bought, [tier]: (bought[tier] ?? 0) + 1 },
      fiveDayDailyPurchasedStateMap: { ...today, [tier]: 1 },
    }));
  }
}

/** The reward that a pack lets the player choose. */
export const openReward = ({ reward1, reward2 }: GiftPackRow): GoodsReward | undefined =>
  [...reward1, ...reward2].find(({ itemId, itemType }) => readChoice(itemType, itemId));
