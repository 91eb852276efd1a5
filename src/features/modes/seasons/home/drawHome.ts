import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { Rank } from '#src/network/requests/ranks';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';

interface SeasonDates {
  seasonId: number;
  seasonCloseTime: number;
  /** Arena coins that can still be earned today. */
  coins: number;
}

export function drawSeason(page: BaseClass, { coins, seasonCloseTime, seasonId }: SeasonDates): void {
  const isOver = seasonCloseTime <= vq_common.servertime.now;
  setText(page.$('_season'), `第${seasonId}赛季`);
  setText(page.$('_seasonEnd'), isOver ? '休赛期' : `至${TimeUtils.getYMD(seasonCloseTime, '-')}`);
  setText(page.$('_coins'), `今日可获得：${coins}`);
}

/** Shows the first three of the ladder. */
export function drawTop(page: BaseClass, top: readonly Rank[]): void {
  for (const [i, place] of page.$('_top')!.children.entries()) {
    const rank = top[i];
    place.active = !!rank;
    if (!rank) continue;
    setText(place.need('score'), rank.score);
    void place.need('head').needComponent(HeadIcon).setData(rank.avatar, rank.headBox);
  }
}

export function drawGift(page: BaseClass, gift: ServerReward | null): void {
  if (!gift) return;
  const kind = gift.rewardType === ERewardTypes.card ? EIconPic.plant_cardView : EIconPic.award_item;
  loadIconSprite(page.$('_btPass')!.need('icon'), gg.gameMgr.getPlantPicPath2(gift.detailRewardType, kind) ?? '');
}
