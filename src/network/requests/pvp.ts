import { ERewardTypes } from '#src/enums/rewards';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { Fields, Told } from '#src/network/messages/requests/index';
import { type PvpExchangeRow, serverTables } from '#src/tables/server/index';
import { lookUp } from './askServer';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';

/** Requests of the ranked rooms' pass and score rewards. */
export class PVPRequest {
  static getInstance(): PVPRequest {
    return single(PVPRequest);
  }

  reqGagePassHomepage(ok?: Ok<'pvpGamePass/homepageV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('pvpGamePass/homepageV1', {}, ok, fail);
  }

  reqGagePassChooseCard(
    choice: Fields<'pvpGamePass/chooseCardV1'>,
    ok?: Ok<'pvpGamePass/chooseCardV1'>,
    fail?: Fail,
  ): void {
    CommonRequest.getInstance().toRequest('pvpGamePass/chooseCardV1', choice, ok, fail);
  }

  getGagePassRward(claim: Fields<'pvpGamePass/getRewardsV1'>, ok?: Ok<'pvpGamePass/getRewardsV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('pvpGamePass/getRewardsV1', claim, ok, fail);
  }

  reqAwardSysHomepage(ok?: Ok<'pvpScore/homepageV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('pvpScore/homepageV1', {}, ok, fail);
  }

  reqGetReward(band: Fields<'pvpScore/getRewardV1'>, ok?: Ok<'pvpScore/getRewardV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('pvpScore/getRewardV1', band, ok, fail);
  }
}

type ShopHome = Told<'pvp/pvpShopHomePageV1'>;

export const TAKEN = '1';

/** The places of the season's boxes out of which the player can take a plant now. */
export const openBoxes = ({ pvpChooseGiftProgress: done, pvpChooseGiftRewardStateMap: taken }: ShopHome): number[] =>
  serverTables.allConfigData.pvpChooseGiftConfig
    .filter(({ condition, position }) => done >= condition && taken[position] !== TAKEN)
    .map(({ position }) => position);

/** Requests of the ranked shop. */
export class PVPMallRequest {
  static getInstance(): PVPMallRequest {
    return single(PVPMallRequest);
  }

  /** The last reply with the shop's state; null before the first. */
  pvpShopHomeData: ShopHome | null = null;

  private _randomCards: readonly PvpExchangeRow[] = [];

  reqPvpShopHomePage(ok?: Ok<'pvp/pvpShopHomePageV1'>, fail?: Fail): void {
    const keep: Ok<'pvp/pvpShopHomePageV1'> = (home) => {
      this.pvpShopHomeData = home;
      ok?.(home);
    };
    CommonRequest.getInstance().toRequest('pvp/pvpShopHomePageV1', {}, keep, fail);
  }

  reqExchangeShop(goods: Fields<'pvp/exchangeShopV1'>, ok?: Ok<'pvp/exchangeShopV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('pvp/exchangeShopV1', goods, ok, fail);
  }

  reqGetPvpChooseGiftReward(
    gift: Fields<'pvp/getPvpChooseGiftRewardV1'>,
    ok?: Ok<'pvp/getPvpChooseGiftRewardV1'>,
    fail?: Fail,
  ): void {
    CommonRequest.getInstance().toRequest('pvp/getPvpChooseGiftRewardV1', gift, ok, fail);
  }

  /** Like `pvpShopHasRed`, also for a player who hasn't opened the shop yet: then it quietly asks the server first. */
  async lookForRed(): Promise<boolean> {
    if (!gg.gameMgr.checkProUnlock(ProStuck.PVP).unLock) return false;
    if (!this.pvpShopHomeData) await this.renew();
    return this.pvpShopHasRed();
  }

  /** Loads the shop's state quietly. False when no answer comes: the last one is then kept. */
  async renew(): Promise<boolean> {
    const home = await lookUp('pvp/pvpShopHomePageV1', {});
    this.pvpShopHomeData = home ?? this.pvpShopHomeData;
    return home !== null;
  }

  /** Can the player still have today's random plant, or a plant out of a box of the season? */
  pvpShopHasRed(): boolean {
    const home = this.pvpShopHomeData;
    if (!home || !gg.gameMgr.checkProUnlock(ProStuck.PVP).unLock) return false;
    if (!this._randomCards.length) {
      this._randomCards = serverTables.allConfigData.pvpExchangeConfig.filter(
        ({ rewardInfoBean }) => rewardInfoBean.rewardType === ERewardTypes.randomDrawCard,
      );
    }
    const isOnSale = ({ id, dayNum }: PvpExchangeRow): boolean => (home.exchangeDailyNumMap[id] ?? 0) < dayNum;
    return this._randomCards.some(isOnSale) || openBoxes(home).length > 0;
  }
}
