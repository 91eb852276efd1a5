import { GoodsId } from '#src/enums/GoodsId';
import { gg } from '#src/framework/gg';
import { claim } from '#src/network/requests/claim';
import { EPermitType } from '#src/ui/popups/commonGotTips/request';
import type { PassHome } from '../seasons/pass/PassMode';
import { TowerGameMgr } from '../tower/TowerGameMgr';
import { type BookMode, bookRequests } from './BookMode';

const tower = (): TowerGameMgr => TowerGameMgr.INST;

const taken = (ids: readonly string[]): Record<string, string> => Object.fromEntries(ids.map((id) => [id, '1']));
const plants = (chosen: Readonly<Record<string, number | string>>): Record<string, string> =>
  Object.fromEntries(Object.entries(chosen).map(([id, plant]) => [id, String(plant)]));

/** Loads the tower's season. When one has ended, the first request only says so; the second brings the next one. */
async function hasSeason(): Promise<boolean> {
  const { isOut } = tower().getTowerTimeOut();
  return (await tower().requestHomePage()) || (isOut && (await tower().requestHomePage()));
}

/** Asks for the season first: after a season's end, the book is only requested once the next season has begun. */
async function ask(): Promise<PassHome | null> {
  const isThere = (await hasSeason()) && (await tower().getTowerPassHomeData());
  const home = isThere && tower().motaBookHomeData;
  if (!home) return null;
  const next = tower().motaBookRewardConfig.find(({ level }) => level === home.passLevel + 1);
  gg.userMgr.setTowerPassRewardsTaskNotReceived(tower().hasMotaTaskReward());
  return {
    level: home.passLevel,
    state: Number(home.isBuyPass),
    bought: {},
    today: 0,
    toNext: next && [home.passScore, next.energy],
    free: { claimed: taken(home.getFreeIds), chosen: plants(home.freeChooseCardMap) },
    paid: { claimed: taken(home.getBuyIds), chosen: plants(home.payChooseCardMap) },
  };
}

/** The book of the tower's season. */
export const towerBook: BookMode = {
  permit: EPermitType.MoTaBook,
  source: '魔塔宝典奖励',
  full: '已达到最大等级',
  isPlain: true,
  get table() {
    const rewardsConfig = tower().motaBookRewardConfig.map((row) => ({
      id: row.id,
      level: row.level,
      freeRewardInfo: row.nAward,
      payRewardInfo: row.hAward,
      freeBgType: row.nAwardBgType,
      payBgType: row.hAwardBgType,
    }));
    return { rewardsConfig, seasonEndTime: tower().getMotaResetTime() };
  },
  goods: GoodsId.towerBook,
  cheap: { goods: GoodsId.cheapTowerBook, coupon: 'demonTowerPassCoupon' },
  offer: '获取',
  bought: '已购买',
  ...bookRequests({
    ask,
    choose: (isPaid, id, cardId) => claim('demonTower/chooseCardV1', { payState: Number(isPaid), id, cardId }),
    claim: () => claim('demonTower/getPassRewardV1', { collectionMethod: 1, rewardId: 0 }),
  }),
  sold: (isBought) => isBought && gg.tzUtils.showToast('购买成功'),
  setWaiting: (isWaiting) => gg.userMgr.setTowerPassRewardsNotReceived(isWaiting, true),
};
