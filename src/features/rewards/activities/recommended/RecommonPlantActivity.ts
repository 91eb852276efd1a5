import { type ClickEvent, ClipPlayer, stopTweens, tween } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RecommendedPack } from '#src/network/messages/requests/shop';
import { vq_common } from '#src/platform/vq_common';
import { plantRow } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PlantRareType } from '#src/tables/rows/rarities';
import { serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { showTab } from '#src/ui/base/showTab';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { showLiving } from '#src/ui/cells/livingPlants';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { RecommonPlantActivityMgr } from './RecommonPlantActivityMgr';

export interface RecommendedData {
  /** The plant to begin with. */
  cardId?: number;
  /** The panel has opened by itself: it comes out of a present, and shrinks into its button when it closes. */
  showAction?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    RecommonPlantActivity: RecommendedData | undefined;
  }
}

const recommended = (): RecommonPlantActivityMgr => RecommonPlantActivityMgr.getInstance();

/** How far below their places the tabs begin. */
const RISE = 545;

/** Packs for plants that lack copies for their next star. */
export class RecommonPlantActivity extends PopupPanel<RecommendedData | undefined> {
  static override readonly className: string = 'RecommonPlantActivity';
  protected override readonly panel = PanelConfigs.RecommonPlantActivity;

  private _visit = 0;
  private _hasIntroduction = false;
  /** Null before anything is shown. */
  private _shown: RecommendedPack | null = null;

  override onEnable(): void {
    gg.eventManager.on('UpdateRecommonActivityCountDown', this._countDown, this);
  }

  override onDisable(): void {
    gg.eventManager.off('UpdateRecommonActivityCountDown', this._countDown, this);
  }

  /** The window appears later, once there is something in it. */
  protected override appear(): void {}

  protected override fill(data: RecommendedData | undefined): void {
    this._shown = null;
    this._hasIntroduction = !!data?.showAction;
    // It may have flown to its button the last time.
    this.content.setPosition(0, 0);
    this.content.active = false;
    void this._enter(data?.cardId);
  }

  private async _enter(plant: number | undefined): Promise<void> {
    const visit = ++this._visit;
    const isKnown = recommended().isRecommonGiftOpen();
    const loading = recommended().getRecommonPlantHomeData();
    if (this._hasIntroduction) await this._introduce();
    if (!isKnown) await loading;
    const isOn = (): boolean => this.isValid && visit === this._visit;
    if (!isOn()) return;
    const packs = recommended().recommonDataArray;
    const [first] = packs;
    if (!first) {
      gg.tzUtils.showToast('暂时没有推荐的精灵');
      gg.panelRouter.hide({ panel: this.panel });
      return;
    }
    this.content.active = true;
    super.appear();
    if (!this._hasIntroduction) gg.audioMgr?.playEffect('main/xslb');
    this._open(packs.find(({ cardId }) => cardId === plant) ?? first);
    this._raiseTabs();
    // The packs that were known are shown at once. The server may offer more by now.
    if (isKnown && (await loading) && isOn()) this._drawTabs();
  }

  /** Plays the introduction: a present lands, and bursts. */
  private _introduce(): Promise<void> {
    const present = this.$('_present', ClipPlayer)!;
    present.node.active = true;
    return new Promise((resolve) => {
      present.play('lhcc', {}, () => {
        present.play('lhcc2', {}, () => {
          present.node.active = false;
          resolve();
        });
      });
    });
  }

  private _open(pack: RecommendedPack): void {
    const { cardId, triggerPackId } = pack;
    this._shown = pack;
    this._drawTabs();
    const row = serverTables.allConfigData.triggerPackConfig.find(({ id }) => id === triggerPackId);
    if (!row) {
      console.error(`没有相关表格配置:${triggerPackId}`);
      return;
    }
    const plant = { rewardType: ERewardTypes.card, detailRewardType: cardId, rewardNum: row.rewardCardNum };
    fillRewards(this.$('_rewards', CustomList), [plant, ...row.rewardInfoBeans], undefined, { countsAll: true });
    const { name = '', quality = PlantRareType.ordinary } = plantRow(cardId) ?? {};
    setText(this.$('_name'), `${name} x${row.rewardCardNum}`);
    this.$('_rarity', BoxSwitch)!.index = quality - 1;
    this.$('_super')!.active = quality === PlantRareType.superRare;
    this.$('_btBuy', PriceButton)!.show({ yuan: row.price }, `￥  ${row.price}元`);
    showLiving({ cardId }, this.$('_plant')!);
    // At the end, since this opens another pack if the tapped one is gone by now.
    this._countDown();
  }

  private _drawTabs(): void {
    this.$('_tabs', CustomList)!.setList(recommended().recommonDataArray, (cell, { cardId }) =>
      showTab(cell!, {
        caption: plantRow(cardId)?.name ?? '',
        icon: `resPreLoad/icon_tj_new/tj_${cardId}`,
        isChosen: cardId === this._shown?.cardId,
      }),
    );
  }

  /** The tabs rise into their places, one after the other. */
  private _raiseTabs(): void {
    for (const [i, tab] of this.$('_tabs')!.children.entries()) {
      stopTweens(tab);
      const { y } = tab;
      tab.y = y - RISE;
      tab.opacity = 0;
      tween(tab)
        .delay(0.05 * i)
        .to(0.5, { y, opacity: 255 }, 'quadOut')
        .start();
    }
  }

  private _countDown(): void {
    if (!this._shown || this.isClosing) return;
    const packs = recommended().recommonDataArray;
    const end = recommended().getRecommonGiftEndTime(this._shown.cardId);
    if (!packs[0]) this.closeWindow();
    else if (end === null) {
      this._open(packs[0]);
      this._raiseTabs();
    } else setText(this.$('_time'), `${TimeUtils.getTimeHHMMSS0(end - vq_common.servertime.now)}后消失`);
  }

  _onBtTab({ target }: ClickEvent): void {
    const pack = this.getJs(target)?.getData<RecommendedPack>();
    if (pack && pack.cardId !== this._shown?.cardId) this._open(pack);
  }

  _onBtLook(): void {
    if (this._shown) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: this._shown.cardId });
  }

  _onBtBuy(): Promise<void> | void {
    if (!this._shown) return;
    const { cardId, triggerPackId } = this._shown;
    const order = { goodsId: triggerPackId, channel: EShopChannel.recommonPlantGift, configId: cardId };
    const bought = (): void => {
      gg.tzUtils.showToast('购买成功');
      recommended().deleteRecommonGift(cardId);
    };
    return buy({ ...goodsSale(order), source: '推荐礼包', bought }, this);
  }

  /** In the lobby, a window that had opened by itself shrinks into its button. Otherwise it is gone at once. */
  protected override leave(): void {
    const isAtHome = gg.panelRouter.isShow({ panel: PanelConfigs.mainUiPanel });
    if (this._hasIntroduction && isAtHome) gg.eventManager.emit('CloseRecommonActivity');
    else gg.panelRouter.hide({ panel: this.panel });
  }
}
