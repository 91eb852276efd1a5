import { RichText } from '#engine';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { talentText } from '#src/features/collection/cultivate/words';
import { fillTile } from '#src/features/collection/looks/plantTile';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { getPlantSkillShow } from '#src/framework/text/plantSkills';
import type { MarketListing } from '#src/network/messages/requests/bossChallengeLease';
import { succeeds } from '#src/network/requests/succeeds';
import { vq_common } from '#src/platform/vq_common';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { restFirst } from '#src/ui/base/restFirst';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fitText, setText } from '#src/ui/kit/fill';
import { agrees } from '#src/ui/popups/nomalTipWIndow/agrees';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { MarketMgr } from './MarketMgr';
import { formartPlayerName } from './sorts';

/** What the player does with a plant of the market. */
export enum MarketChooseType {
  Borrow = 0,
  Subscribe = 1,
}

export interface ChosenListing {
  chooseType: MarketChooseType;
  config: MarketListing;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GageChoosePop: ChosenListing;
  }
}

const colors = { nomalColor: '#5a3b1a', tagColor: '#d4621a' };
const TEXT_HEIGHT = 96;

const noBetter = '您自己的该精灵星级不比它低，出战时仍会使用您自己的。';
const willLoseReservations = '您已参与预约精灵，租赁该精灵后将自动取消预约，系统将返还预约花费的钻石，是否确认租赁？';
const willLosePlant = '每人只能同时租借一个精灵，租赁该精灵会替换掉您手上暂未过期的精灵，是否确认租赁该精灵？';
const willLoseBoth = '租赁该精灵会替换掉您手上暂未过期的精灵，并自动取消预约，系统将返还预约花费的钻石，是否确认租赁？';

/** A plant that somebody lends: what it can do, and what it costs to rent or to reserve it. */
export class GageChoosePop extends PopupPanel<ChosenListing> {
  static override readonly className: string = 'GageChoosePop';
  protected override readonly panel = PanelConfigs.GageChoosePop;

  private _chosen!: ChosenListing;

  override onLoad(): void {
    restFirst(this.$('_btConfirm')!);
  }

  protected override fill(data: ChosenListing): void {
    this._chosen = data;
    const { cardId, cardLevel, cardPrice, id, name } = data.config;
    const isReservation = data.chooseType === MarketChooseType.Subscribe;
    setText(this.$('_title'), isReservation ? '预约' : '租借');
    setText(this.$('_note'), isReservation ? '未预约成功时退还预约费用' : '租期6小时');
    setText(this.$('_price'), cardPrice);
    fillTile(this.$('_card', BaseClass)!, { id: cardId, level: cardLevel });
    this.$('_rank', CustomSprite)!.index = (CultivateMgr.Inst.getPlantConfig1(cardId)?.rank ?? 0) - 1;
    setText(this.$('_name'), CultivateMgr.Inst.getPlantOrSkinName(cardId));
    setText(this.$('_owner'), `拥有者：${formartPlayerName(name)}`);
    this.$('_reserved')!.active = MarketMgr.Inst.isSubscribePlant(id);
    this._write('_skill', getPlantSkillShow(cardId, cardLevel, false, colors));
    this._write('_talent', talentText(cardId, cardLevel, colors));
    this._drawButton();
  }

  private _write(name: string, content: string): void {
    const text = this.$(name, RichText)!;
    text.text = content;
    fitText(text, TEXT_HEIGHT);
  }

  /**
   * Greys the button out if the player has rented or reserved the plant already. Their own listing can't be reserved
   * either.
   */
  private _drawButton(): void {
    const { chooseType, config } = this._chosen;
    const market = MarketMgr.Inst;
    const isRented = market.isBorrowPlant(config.id);
    const isReserved = market.isSubscribePlant(config.id);
    const isOwn = market.marketHomeData?.rentalCardInfo?.id === config.id;
    const isReservation = chooseType === MarketChooseType.Subscribe;
    const isOff = isReservation ? isReserved || isOwn : isRented;
    const words = isReservation ? (isReserved ? '已预约' : '预约') : isRented ? '已租赁' : '租赁';
    const button = this.$('_btConfirm')!;
    setText(button, words);
    button.needComponent(BoxSwitch).index = isOff ? 1 : 0;
    this._isOff = isOff;
  }
  private _isOff = false;

  /** Rents or reserves the plant. The button stays blocked until the server answers, so that nobody pays twice. */
  async _onBtConfirm(): Promise<void> {
    if (this._isOff || this.isClosing) return;
    if (this._chosen.chooseType === MarketChooseType.Subscribe) await this._reserve();
    else await this._rent();
  }

  /**
   * Asks the player to confirm if there is a `warning`, or if they own the plant with as many stars and would pay for
   * nothing. Both are put into one question. True if they agree, or if there is nothing to ask.
   */
  private async _isSure(warning = ''): Promise<boolean> {
    const { cardId, cardLevel } = this._chosen.config;
    const own = gg.userMgr.getOwnPlant(cardId);
    if (own && own.level >= cardLevel) return agrees(noBetter + (warning || '是否继续？'));
    return !warning || agrees(warning);
  }

  private async _rent(): Promise<void> {
    const market = MarketMgr.Inst;
    const { canLeaseTime = 0, userBookedCards = [] } = market.marketHomeData ?? {};
    if (vq_common.servertime.now < canLeaseTime) {
      gg.tzUtils.showToast('租赁冷却10分钟，请冷却时间结束后再租赁');
      return;
    }
    const hasPlant = Object.keys(market.getUserLeaseCardMap()).length > 0;
    const hasReserved = userBookedCards.length > 0;
    const warning = hasReserved ? (hasPlant ? willLoseBoth : willLoseReservations) : hasPlant ? willLosePlant : '';
    if (!(await this._isSure(warning))) return;
    const { config } = this._chosen;
    const target = { leaserCardId: config.cardId, customId: String(config.id) };
    if (await succeeds((done, fail) => market.borrowPlant(target, done, fail)))
      this._done('租赁成功', 'ChallengeBossBorrowPlant');
  }

  private async _reserve(): Promise<void> {
    const market = MarketMgr.Inst;
    if (!market.marketHomeData?.dailyCanLeaseBook) {
      gg.tzUtils.showToast('今日预约次数已满');
      return;
    }
    if (!(await this._isSure())) return;
    const { config } = this._chosen;
    const target = { leaserCardId: config.cardId, customId: config.id };
    if (await succeeds((done, fail) => market.subscribePlant(target, done, fail)))
      this._done('预约成功', 'ChallengeBossSubscribePlant');
  }

  private _done(message: string, event: 'ChallengeBossBorrowPlant' | 'ChallengeBossSubscribePlant'): void {
    gg.tzUtils.showToast(message);
    gg.eventManager.emit(event);
    if (this.isValid) this.closeWindow();
  }
}
