import { Button, type ClickEvent, VirtualList } from '#engine';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { getConfigInfo, priceOf } from '#src/features/shop/buying/goods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { slideUp } from '#src/framework/effects/listEntrance';
import { gg } from '#src/framework/gg';
import type { WeekPackRow } from '#src/network/messages/requests/areaRank';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { AskingPage } from '#src/ui/base/AskingPage';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { openChoiceIn } from '#src/ui/cells/RewardItemNew';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { ChosenPlants } from '../choices/chosenPlants';
import { MeleeRankActivityMgr } from './MeleeRankActivityMgr';
import { coverPack } from './packRow';

const DAY_PACK = 0;
/** Height of a pack's name above the line that tells how many are left. */
const NAME_Y = 16;
const { firstPay } = EShopChannel;
const week = (): MeleeRankActivityMgr => MeleeRankActivityMgr.INST;

/** Packs that are sold for a week, and a free one for each day. */
export class MeleeWeekGifts extends AskingPage {
  static override readonly className: string = 'MeleeWeekGifts';

  private _packs: readonly WeekPackRow[] = [];
  private readonly _selectedPlants = new ChosenPlants();
  private readonly _uncovered = new Set<number>();

  protected override async ask(): Promise<(() => void) | null> {
    const [tables, isThere] = await Promise.all([week().getTables(), week().getMeleeRankHomeData()]);
    if (!tables?.ldBuyConfig || !isThere) return null;
    const packs = tables.ldBuyConfig;
    return () => {
      this._packs = packs;
      this._draw();
    };
  }

  /** Builds the list anew, when the page opens and after each purchase. */
  private _draw(): void {
    this._selectedPlants.clear();
    this._uncovered.clear();
    const list = this.$('_list', VirtualList)!;
    fillList(list, this._packs, (cell, pack) => this._showPack(cell, pack));
    slideUp(list);
  }

  private _showPack(cell: BaseClass, pack: WeekPackRow): void {
    const { buyNum, chest, giftId, seasonRank } = pack;
    const isFree = giftId === DAY_PACK;
    setText(cell.$('_name'), isFree ? '每日礼包' : (getConfigInfo(giftId, firstPay)?.name ?? '每周礼包'));
    setText(cell.$('_limit'), isFree ? '' : `本周已购 ${week().getWeekGiftBuyCs(giftId)}/${buyNum}`);
    cell.$('_name')!.y = isFree ? 0 : NAME_Y;
    cell.$('_chest', CustomSprite)!.index = chest - 1;
    coverPack(cell, !isFree && !this._uncovered.has(giftId));
    fillRewards(cell.$('_rewards', CustomList), seasonRank, this._selectedPlants.choiceOf(giftId));
    this._showOffer(cell, pack);
  }

  /** What can't be had any more keeps its price, in grey, and its button is dead. */
  private _showOffer(cell: BaseClass, pack: WeekPackRow): void {
    const offer = offerOf(pack);
    const isGone = typeof offer === 'string';
    const button = cell.$('_btBuy', PriceButton)!;
    button.show(offer, isGone ? (pack.giftId === DAY_PACK ? '免费' : `￥${priceOf(pack.giftId)}`) : undefined);
    cell.$('_btBuy', Button)!.interactable = !isGone;
  }

  _onBtBox({ target }: ClickEvent): void {
    const cell = this.getJs(target, 2);
    const pack = cell?.getData<WeekPackRow>();
    if (!cell || !pack) return;
    this._uncovered.add(pack.giftId);
    coverPack(cell, false);
  }

  async _onBtBuy({ target }: ClickEvent): Promise<void> {
    const cell = this.getJs(target, 2);
    const pack = cell?.getData<WeekPackRow>();
    if (!cell || !pack || typeof offerOf(pack) === 'string') return;
    if (pack.giftId === DAY_PACK) await this._takeDayPack();
    else await this._buy(cell, pack);
  }

  private _takeDayPack(): Promise<void> {
    const taken = (reply: object): void => {
      const home = week().meleeRankHomeData;
      if (home && isOfToday(reply)) home.getDayReward = true;
      gg.eventManager.emit('OnUpdateRedPot', { meleeRankRed: true });
    };
    return buy(
      {
        price: { video: eVideoPoint.meleeWeekGifts_dayReward },
        take: () => claim('areaRank/getDayRewardV1', {}),
        source: '冲榜活动视频领取奖励',
        bought: taken,
        redraw: () => this._draw(),
      },
      this,
    );
  }

  private _buy(cell: BaseClass, { giftId }: WeekPackRow): Promise<void> {
    const configId = this._selectedPlants.of(giftId);
    const choose = (): void => {
      this._uncovered.add(giftId);
      coverPack(cell, false);
      openChoiceIn(cell.$('_rewards')!);
    };
    return buy(
      {
        ...goodsSale({ goodsId: giftId, channel: firstPay, configId, choose }),
        source: '冲榜礼包',
        bought: () => {
          gg.tzUtils.showToast('购买成功');
          week().weekGiftBought(giftId);
        },
        redraw: () => this._draw(),
      },
      this,
    );
  }
}

function offerOf({ buyNum, giftId }: WeekPackRow): Offer {
  if (giftId === DAY_PACK)
    return week().meleeRankHomeData?.getDayReward ? 'taken' : { video: eVideoPoint.meleeWeekGifts_dayReward };
  if (week().getWeekGiftBuyCs(giftId) >= buyNum) return 'soldOut';
  return { yuan: priceOf(giftId) };
}
