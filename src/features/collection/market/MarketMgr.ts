import { Ecurrency } from '#src/enums/Ecurrency';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GAMEMODE } from '#src/enums/run';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import type {
  ChallengeBossMarketHomeData,
  LeaseCardRecord,
  ListingId,
  MarketPage,
  Purse,
} from '#src/network/messages/requests/bossChallengeLease';
import type { Fields, Told } from '#src/network/messages/requests/index';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import type { GlobalRow } from '#src/tables/server/index';
import { Market } from '#src/upper/Market';
import { tellWon } from './tellWon';

export type MarketQuery = Fields<'bossChallengeLease/getRentalStoreInfoPage'>;

/** A listing that the player wants to rent or reserve. */
export interface MarketTarget {
  leaserCardId: number;
  customId: ListingId;
}

/** Indexes of the market's limits in their setting. */
const [RENTALS_A_DAY, RENTED_AT_ONCE, LISTED_AT_ONCE, RESERVATIONS_A_DAY] = [0, 1, 5, 6];

const request = (): CommonRequest => CommonRequest.getInstance();

/** The market on which players lend each other plants for the boss challenge. The server keeps it and sets its rules. */
export class MarketMgr extends Market {
  static get Inst(): MarketMgr {
    return single(MarketMgr);
  }

  /** Panels change this object, too, so that all of them show the same. */
  marketHomeData: ChallengeBossMarketHomeData | null = null;
  borrowData: MarketPage | null = null;
  hireData: MarketPage | null = null;
  /** Ids of the most wanted listings, which stand out. */
  fiveBookList: readonly ListingId[] | null = null;
  marketGlobalConfig: GlobalRow | null = null;

  /**
   * Called on a new day. A lease counts hours, not days: on the bosses' road and in a boss fight the player keeps the
   * rented plant.
   */
  forget(): void {
    const { gageTask1, GageMarket } = PanelConfigs;
    const users = [gageTask1, GageMarket, gg.gameMgr.getModeGameView(GAMEMODE.chanllenge)];
    if (!users.some((panel) => gg.panelRouter.isShow({ panel }))) this.marketHomeData = null;
  }

  /** Asks for the market's home record. This begins the lease of a plant that was won, unless `body.unasked` is set. */
  getCBMarketHomeData(
    done: (data: ChallengeBossMarketHomeData) => void,
    fail?: () => void,
    body: Fields<'bossChallengeLease/homePageV1'> = {},
  ): void {
    const known = ({ data }: Told<'bossChallengeLease/homePageV1'>): void => {
      // Servers may leave out what is 0 or empty.
      data.dailyLeaseCount ??= 0;
      data.userBookedCards ??= [];
      this.marketHomeData = data;
      this.hearRefunds(data.refunded);
      tellWon(data);
      done(data);
    };
    request().toRequest('bossChallengeLease/homePageV1', body, known, fail);
  }

  queryCBBorrow(query: MarketQuery, done: (page: MarketPage) => void, fail?: () => void): void {
    const known = ({ data }: Told<'bossChallengeLease/getRentalStoreInfoPage'>): void => {
      this.borrowData = data;
      done(data);
    };
    request().toRequest('bossChallengeLease/getRentalStoreInfoPage', query, known, fail);
  }

  queryCBHire(query: MarketQuery, done: (page: MarketPage) => void, fail?: () => void): void {
    const known = ({ data, fiveBookIdList }: Told<'bossChallengeLease/getBookStoreInfoPage'>): void => {
      this.hireData = data;
      this.fiveBookList = fiveBookIdList ?? null;
      done(data);
    };
    request().toRequest('bossChallengeLease/getBookStoreInfoPage', query, known, fail);
  }

  borrowPlant({ customId, leaserCardId }: MarketTarget, done: () => void, fail?: () => void): void {
    const rented = ({ data }: Told<'bossChallengeLease/lease'>): void => {
      const home = this.marketHomeData;
      if (home) {
        home.userLeaseCardMap = data.userLeaseCardMap;
        home.dailyLeaseCount++;
        home.canLeaseTime = data.canLeaseTime;
      }
      this._pay(data, '租赁植物');
      done();
    };
    request().toRequest('bossChallengeLease/lease', { leaserCardId, customId: String(customId) }, rented, fail);
  }

  subscribePlant(target: MarketTarget, done: () => void, fail?: () => void): void {
    const reserved = ({ data }: Told<'bossChallengeLease/book'>): void => {
      if (this.marketHomeData) this.marketHomeData.userBookedCards = data.userBookedCards;
      this._pay(data, '预约植物');
      done();
    };
    request().toRequest('bossChallengeLease/book', target, reserved, fail);
  }

  getCBMarketIncom(done: (rewards: readonly ServerReward[]) => void, fail?: () => void): void {
    request().toRequest('bossChallengeLease/getIncome', {}, ({ data }) => done(data.rewards ?? []), fail);
  }

  listingPlant(
    cardId: number,
    automaticRenewal: boolean,
    done: (reply: Told<'bossChallengeLease/listing'>) => void,
    fail?: () => void,
  ): void {
    request().toRequest('bossChallengeLease/listing', { cardId, automaticRenewal }, done, fail);
  }

  delistingPlant(cardId: number, done: (rewards: readonly ServerReward[]) => void, fail?: () => void): void {
    request().toRequest('bossChallengeLease/delisting', { cardId }, ({ data }) => done(data.rewards ?? []), fail);
  }

  private _pay({ diamonds = 0, refunded, spent }: Purse, reason: string): void {
    this.hearRefunds(refunded);
    const paid = spent ?? gg.userMgr.getServerData().diamonds - diamonds;
    if (paid) gg.userMgr.changeCurrency(-paid, Ecurrency.Jewel, false, null, true, reason);
  }

  /**
   * Credits the refunds that were added since the last answer. `refunded` is the sum of all; in a late answer it is
   * lower.
   */
  override hearRefunds(refunded = 0): void {
    const record = gg.userMgr.getServerData();
    const refund = refunded - record.marketRefunds;
    if (refund <= 0) return;
    record.marketRefunds = refunded;
    gg.userMgr.changeCurrency(refund, Ecurrency.Jewel, false, null, true, '预约退还');
  }

  isBorrowPlant(listingId: ListingId): boolean {
    return Object.hasOwn(this.getUserLeaseCardMap(), listingId);
  }

  override plantIsBorrow(cardId: number): boolean {
    return this._leaseOf(cardId) !== undefined;
  }

  override getBorrowPlantStarLevel(cardId: number): number {
    return this._leaseOf(cardId)?.level ?? 0;
  }

  override getUserLeaseCardMap(): Readonly<Record<string, LeaseCardRecord>> {
    return this.marketHomeData?.userLeaseCardMap ?? {};
  }

  private _leaseOf(cardId: number): LeaseCardRecord | undefined {
    return Object.values(this.getUserLeaseCardMap()).find(({ id }) => id === cardId);
  }

  isSubscribePlant(listingId: ListingId): boolean {
    return this.marketHomeData?.userBookedCards.includes(listingId) ?? false;
  }

  isFiveCard(listingId: ListingId): boolean {
    return this.fiveBookList?.includes(listingId) ?? false;
  }

  getDayBorrowCountMax(): number {
    return this._limit(RENTALS_A_DAY);
  }
  getDayMyhireCountMax(): number {
    return this._limit(RENTED_AT_ONCE);
  }
  getDayHireCountMax(): number {
    return this._limit(LISTED_AT_ONCE);
  }
  getDaySubscribeCountMax(): number {
    return this._limit(RESERVATIONS_A_DAY);
  }

  private _limit(place: number): number {
    this.marketGlobalConfig ??= this.getMarketGlobalConfig();
    return Number(this.marketGlobalConfig?.globalLock?.split(';')[place]) || 0;
  }

  getMarketGlobalConfig(): GlobalRow | null {
    return gg.gameMgr.getGlobalConfg(GlobalSetting.marketLimits) ?? null;
  }
}
