import type { ClickEvent } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { GoodsReward } from '#src/tables/server/index';
import { showLiving } from '#src/ui/cells/livingPlants';
import { BookBoard } from '../../cards/BookBoard';
import { type CardOffer, cardFace, cardOffers, chooseBonus, sellCard } from '../../cards/cardOffers';
import { ChapterBoard } from '../../packs/chapters/ChapterBoard';
import { cardOf } from '../GoodsCard';
import { MallSection } from './MallSection';

const KEEPER = ActionPlant.blockMG;
/** Daily rewards that stand first, since they bring plants. */
const leaders = [EAwardType.GOLDSEE, EAwardType.DiamondTenDrawTicket];

/** The cards that pay every day, the book of adventures, and the packs that trophies have revealed. */
export class MallDiscount extends MallSection {
  static override readonly className: string = 'MallDiscount';

  /** The reward that the player has chosen to get with the monthly card. */
  private _bonus: GoodsReward | null = null;

  override get isRed(): boolean {
    return gg.userMgr.hasCardGift();
  }

  onShowView(): void {
    this._draw();
    this.$('_book', BookBoard)!.draw();
    this._drawChapters();
    showLiving({ cardId: KEEPER }, this.$('_plant')!);
  }

  private _draw(): void {
    this.lay(cardOffers, (offer) => cardFace(offer, this._bonus, leaders));
  }

  private _drawChapters(): void {
    const board = this.$('_chapterGift', ChapterBoard)!;
    board.bought = () => this._drawChapters();
    board.node.active = board.load(false);
  }

  _onBtPlant(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: KEEPER });
  }

  _onBtChoose(): void {
    chooseBonus((bonus) => {
      this._bonus = bonus;
      if (this.isValid) this._draw();
    });
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const offer = cardOf(target).getData<CardOffer>();
    if (!offer) return;
    const failed = (): void => {
      if (offer.hasBonus) vq_common.mpsdk.reportEvent(ReportDef.P20312, '', ReportDef.getBuyNormalMCCount());
    };
    const counter = { bonus: this._bonus, choose: () => this._onBtChoose(), redraw: () => this._draw(), failed };
    return sellCard(offer, counter, this);
  }
}
