import { adventureGoods } from '#src/features/shop/buying/bookGoods';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { ResCodeMap } from '#src/network/messages/NSErrorCode';
import { lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { LuanDouBookRequest } from '#src/network/requests/passBook';
import { vq_common } from '#src/platform/vq_common';
import { EPermitType } from '#src/ui/popups/commonGotTips/request';
import type { PassHome } from '../seasons/pass/PassMode';
import { type BookMode, bookRequests } from './BookMode';

const known = (): LuanDouBookRequest => LuanDouBookRequest.getInstance();

/** Reports with the book's level and, unless `detail` gives something else, whether the book is bought. */
const report = (id: number, detail = () => ReportDef.getLuanDouBookBuyDes()): void =>
  void ReportDef.getLuanDouBookServerData(() =>
    vq_common.mpsdk.reportEvent(id, ReportDef.getLuanDouBookLevelDes(), detail()),
  );

async function take() {
  report(ReportDef.P20402);
  const reply = await claim('meleeBook/getRewardsV1', { collectionMethod: 1, rewardId: 0 });
  const taken = reply?.rewards.map(({ detailRewardType, rewardNum }) => `${detailRewardType}_${rewardNum};`).join('');
  if (taken) report(ReportDef.P20403, () => taken);
  return reply;
}

async function ask(): Promise<PassHome | null> {
  const config = known().meleeBookConfig ?? (await lookUp('meleeBook/getConfigV1', {}));
  const home = config && (await lookUp('meleeBook/homepageV1', {}));
  if (!home) return null;
  Object.assign(known(), { meleeBookConfig: config, meleeBookHomeData: home });
  const next = config.rewardsConfig.find(({ level }) => level === home.level + 1);
  return {
    level: home.level,
    state: home.payState,
    bought: {},
    today: home.dailyMagicCrystalNum,
    todayMost: home.dailyMagicCrystalMaxNum,
    toNext: next && [home.magicCrystalNum ?? 0, next.needMagicCrystal],
    free: { claimed: home.receivedFreeLevelMap ?? {}, chosen: home.meleeBookFreeChooseCardMap ?? {} },
    paid: { claimed: home.receivedPayLevelMap ?? {}, chosen: home.meleeBookPayChooseCardMap ?? {} },
  };
}

/** The book of adventures. The hub of all passes shows it, and the newcomers' contest. */
export const adventureBook: BookMode = {
  ...adventureGoods,
  permit: EPermitType.luanDou,
  source: '乱斗通行证奖励',
  full: '已达到最大等级',
  ended: '活动已结束',
  get table() {
    const { meleeBookConfig, meleeBookHomeData } = known();
    return { rewardsConfig: meleeBookConfig?.rewardsConfig ?? [], seasonEndTime: meleeBookHomeData?.resetTime ?? 0 };
  },
  get phase() {
    return known().meleeBookHomeData?.loopPhase ?? 1;
  },
  ...bookRequests({
    ask,
    choose: (isPaid, id, cardId) => claim('meleeBook/chooseCardV1', { payState: Number(isPaid), id, cardId }),
    claim: take,
  }),
  sold: (isBought, refusal) =>
    report(isBought ? ReportDef.P20414 : ReportDef.P20415, () => ResCodeMap[refusal?.error ?? 0] ?? ''),
  setWaiting: (isWaiting) => gg.userMgr.updateLuanDouBookData({ meleeBookRewardsNotReceived: isWaiting }),
};
