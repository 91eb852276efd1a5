import {
  type Button,
  director,
  guarded,
  type Label,
  type Node,
  type ScrollView,
  tween,
  type VirtualList,
} from '#engine';
import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { cellToRewardType, drawRewardToItem } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { CustomList } from '#src/ui/widgets/CustomList';
import { ESource } from '../CommonCardDetails/ESource';
import { AwardCell } from './AwardCell';
import { hasCell } from './awardFacts';
import { type OpenedBoxes, openBoxes } from './boxes';
import { arrange } from './gotTipsSizes';
import { RewardPanel } from './RewardPanel';
import { EPermitType, type GotTipsData, type Opening, readRequest } from './request';
import { isSameBox, keepBoxes } from './waitingBoxes';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    commonGotTips: GotTipsData;
  }
}

const TITLES = { usual: '获得奖励', plantJoin: '精灵加入' };
const PERMIT_TITLES: Readonly<Partial<Record<EPermitType, string>>> = {
  [EPermitType.luanDou]: '购买黄金乱斗通行证立刻获得',
  [EPermitType.pvp]: '购买黄金竞技场通行证立刻获得',
};

/** Seconds until the first reward appears, and from one to the next. */
const FIRST_CELL = 1;
const NEXT_CELL = 0.1;
/** Seconds in which a tap beside the new window doesn't count, as it may be meant for something else. */
const TAP_PAUSE = 1.5;
const WINDOW_OPEN = 0.4;

/** Shows what the player has just got, credits it, and opens the boxes that are among it. */
export class CommonGotTips extends RewardPanel<GotTipsData> {
  static override readonly className: string = 'CommonGotTips';
  static override readonly settings: readonly string[] = [
    'labTitle',
    'light',
    'scroll',
    'list',
    'labTxt',
    'blockInput',
    'permitNode',
    'labPermit',
    'permitList',
  ];

  protected override readonly panel = PanelConfigs.commonGotTips;

  labTitle!: Label;
  /** The light behind the window, shown once that is open. */
  light!: Node;
  scroll!: ScrollView;
  list!: CustomList;
  /** Says that a tap anywhere closes the popup. */
  labTxt!: Node;
  blockInput!: Button;
  /** Shows what the paid pass would give. */
  permitNode!: Node;
  labPermit!: Label;
  permitList!: VirtualList;

  private _opening: Opening = readRequest(null);
  private _items: readonly AwardItem[] = [];
  private _isOpeningBoxes = false;

  override onLoad(): void {
    // The list may need the finger to scroll, but a tap on it closes the popup, too.
    const { node } = this.scroll;
    node.on('touchStart', (touch) => {
      if (touch.target === node) touch.passOn();
    });
  }

  override onEnable(): void {
    this.blockInput.interactable = false;
    const allowTap = (): void => {
      this.blockInput.interactable = true;
    };
    tween(this).delay(TAP_PAUSE).call(allowTap).inRealTime().start();
  }

  override show(request: ShowRequest<GotTipsData>): void {
    gg.audioMgr?.playEffect('game/getPlantEff');
    this._opening = readRequest(request.data);
    const { items, source } = this._opening;
    const onShowed = (): void => {
      request.onShowed();
      // The rewards are credited before anything is drawn, and also when the opener has closed the popup again.
      gg.userMgr.batchUpdateCurrency(items, source);
      keepBoxes(items);
    };
    super.show({ ...request, onShowed });
  }

  protected override fill(): void {
    const { items, isPlantJoin, permitType, permitData, callback } = this._opening;
    const permitTitle = PERMIT_TITLES[permitType];
    this.labTitle.text = isPlantJoin ? TITLES.plantJoin : TITLES.usual;
    this.labTxt.active = !permitTitle;
    this.permitNode.active = permitTitle !== undefined;
    this.light.active = false;
    this.scheduleOnce(() => this._opened(), WINDOW_OPEN);
    if (permitTitle) {
      this.labPermit.text = permitTitle;
      this.permitNode.opacity = 0;
      this.permitList.render = (row, i) => this.onRenderPermitItem(row, i);
      this.permitList.count = permitData.length;
    }
    this.setList(items, FIRST_CELL);
    // An error in the opener's callback must neither hide the rewards nor keep the popup open.
    guarded('rewards are shown', () => callback?.());
    this._openBoxes();
  }

  private _opened(): void {
    this.light.active = !this.permitNode.active;
    tween(this.permitNode).to(0.2, { opacity: 255 }).start();
  }

  onRenderPermitItem(row: Node, index: number): void {
    const { rewardID, type, num } = this._opening.permitData[index]!;
    const data = { rewardID, type: cellToRewardType(type)!, num, isClick: false, scale: 0.7 };
    gg.gameMgr.initRewadItem(data, row.children[0]);
  }

  /** The rewards appear one after the other, the first one after `delay`. */
  setList(items: readonly AwardItem[], delay = 0): void {
    this._items = items;
    if (items.some(({ type }) => type === EAwardType.HEADBOX)) gg.eventManager.emit('PlayerGetNewHeadBox');
    const shown = items.filter((item) => {
      if (!hasCell(item)) console.error('函数【CommonGotTips.setList】参数错误:', item.type);
      return hasCell(item);
    });
    const permits = this.permitNode.active ? this._opening.permitData.length : null;
    arrange(this.content, this.scroll, shown.length, permits);
    this.list.setList(shown, (_cell, item, i, row) => {
      const cell = row.needComponent(AwardCell);
      cell.setAward(item);
      cell.appear(delay + NEXT_CELL * i, () => this._follow(i / shown.length));
    });
    this.scroll.scrollToTop();
  }

  /**
   * Keeps the newest reward in sight above the preview of a pass, unless the player looks at others. Without a preview a
   * long list stays at its beginning.
   */
  private _follow(part: number): void {
    if (this.permitNode.active && !this.scroll.isDragging) this.scroll.scrollToFraction({ y: part });
  }

  private _openBoxes(): void {
    this._isOpeningBoxes = true;
    openBoxes(this, (opened) => {
      this._isOpeningBoxes = false;
      if (opened.cards.length > 0) this._reveal(opened);
    });
  }

  private _reveal({ boxes, cards, kinds }: OpenedBoxes): void {
    const seen = (): void => {
      if (!this.isValid) return;
      const rest = this._items.filter((item) => !boxes.some((box) => isSameBox(box, item)));
      this.setList([...rest, ...cards.map((card) => ({ ...drawRewardToItem(card), num: 1 }))]);
    };
    const data = { cardData: cards, needBoxAni: true, boxLvs: kinds, source: ESource.commonGotBox };
    // Over a paused fight the page that opens the boxes could neither play its animations nor close.
    if (director.paused) seen();
    else ViewMgr.Inst.showResViewWindow(PanelConfigs.CommonCardDetails, null, data, true, seen);
  }

  /** Closes the popup after a tap anywhere, if the popup says that this is possible. */
  onBtClose(): void {
    if (this.labTxt.active) this.onBtClose1();
  }

  onBtClose1(): void {
    this._onBtSound();
    if (this._isOpeningBoxes) {
      gg.tzUtils.showToast('请稍后...');
      return;
    }
    guarded('rewards are closed', () => this._opening.closeCallback?.());
    gg.panelRouter.hide({ panel: this.panel });
    gg.eventManager.emit('CloseCommonGotTips');
  }

  override hide(request: HideRequest): void {
    this.unscheduleAll();
    request.onHided();
    gg.eventManager.emit('onCloseCommonGotTips');
  }
}
