import { GoodsId } from '#src/enums/GoodsId';
import { gg } from '#src/framework/gg';
import { claim } from '#src/network/requests/claim';
import { EPermitType } from '#src/ui/popups/commonGotTips/request';
import { type BookMode, bookRequests } from '../../books/BookMode';
import type { PassHome } from '../../seasons/pass/PassMode';
import { BossBookMgr } from './BossBookMgr';

async function ask(): Promise<PassHome | null> {
  const book = BossBookMgr.Inst;
  const home = (await book.load()) && book.challengeBossBookHomeData;
  if (!home) return null;
  const next = book.steps.find(({ level }) => level === book.level + 1);
  return {
    level: book.level,
    state: home.bossChallengePayState,
    bought: {},
    today: 0,
    toNext: next && [home.bossChallengeStarNum, next.energy],
    free: { claimed: home.bossPassFreeLevelMap, chosen: home.bossPassFreeChooseMap },
    paid: { claimed: home.bossPassPayLevelMap, chosen: home.bossPassPayChooseMap },
  };
}

/** The book of the boss challenge, which has no end. */
export const bossBook: BookMode = {
  permit: EPermitType.none,
  source: 'BOSS宝藏奖励',
  full: '',
  goods: GoodsId.bossBook,
  get table() {
    const rewardsConfig = BossBookMgr.Inst.steps.map((row) => ({
      id: row.id,
      level: row.level,
      freeRewardInfo: row.rewards1,
      payRewardInfo: row.rewards2,
      // The boss book's table counts the paid track's backgrounds from 2, other passes count from 1.
      freeBgType: row.awardBgType1,
      payBgType: Math.max(1, row.awardBgType2 - 1),
    }));
    return { rewardsConfig, seasonEndTime: 0 };
  },
  ...bookRequests({
    ask,
    choose: (isPaid, rewardId, cardId) =>
      claim('bossChallengePass/chooseCardV1', { type: isPaid ? 2 : 1, rewardId, cardId }),
    claim: () => claim('bossChallengePass/getRewardsV1', { collectionMethod: 1, rewardId: 0 }),
  }),
  sold: (isBought) => isBought && gg.tzUtils.showToast('解锁高级徽章'),
  setWaiting: (isWaiting) => BossBookMgr.Inst.setWaiting(isWaiting),
};
