import { type ClickEvent, EdgeAlign, type ScrollView, VirtualList } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EShowType } from '#src/enums/EShowType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { GoodsId } from '#src/enums/GoodsId';
import { RoadWay } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import { buy } from '#src/features/shop/buying/buy';
import { priceOf } from '#src/features/shop/buying/goods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { showRewards } from '#src/features/shop/buying/rewards';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { changeOpacity } from '#src/framework/effects/moves';
import { gg } from '#src/framework/gg';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RequestReply } from '#src/network/messages/requests/index';
import { ask } from '#src/network/requests/ask';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { type PveScoreRow, serverTables } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { PagePanel } from '#src/ui/base/PagePanel';
import { untilKnown } from '#src/ui/base/untilKnown';
import { showLiving } from '#src/ui/cells/livingPlants';
import { setText } from '#src/ui/kit/fill';
import { optionalPlantFun } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { PayPage } from './PayPage';
import { RewardState, Road, widthOf } from './Road';
import { guideRewards } from './steps';
import { MARK, type ShownReward, type TrophyRewardItem } from './TrophyRewardItem';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    trophyReward: undefined;
  }
}

/** Items of the advanced guide that its card shows. */
export const CARD_PROPS: readonly FoodType[] = [
  FoodType.goldenbellcover,
  FoodType.pifeng,
  FoodType.sanjitou,
  FoodType.xiguazi,
];
const CARD_WIDTH = 350;
const JUMP_SECONDS = 0.5;

/** The trophy road: what the trophies of the adventure bring, step by step. */
export class TrophyReward extends PagePanel<undefined> {
  static override readonly className: string = 'TrophyReward';
  protected override readonly panel = PanelConfigs.trophyReward;

  private _road: Road | null = null;
  /** True while the list is drawn as a whole: other steps come into sight one by one, and fade in. */
  private _isFilling = false;

  override async show(request: ShowRequest<undefined>): Promise<void> {
    const home = untilKnown(this, () => this._askHome());
    const { node } = this._list;
    node.on('scrollBegan', () => this.showCardNode(false), this);
    node.on('scrolling', this._placeBar, this);
    this._scroll.view.on('resized', this._placeBar, this);
    await super.show(request);
    if (await home) this._build();
  }

  protected override fill(): void {
    gg.eventManager.on('TransskyUpdate', this._renew, this);
  }

  private async _renew(): Promise<void> {
    if ((await this._askHome()) && this.isValid) this._build();
  }

  override hide(request: HideRequest): void {
    gg.eventManager.emit('showWXRankBtn');
    request.onHided();
  }

  private get _list(): VirtualList {
    return this.$('_scrollView', VirtualList)!;
  }

  private get _scroll(): ScrollView {
    return this._list.scroll;
  }

  /** Loads the road; false when the server doesn't answer. */
  private async _askHome(): Promise<boolean> {
    const home = await ask('cup/homePageV1', {});
    if (home) this._road = new Road(home);
    return !!home;
  }

  private _build(): void {
    const road = this._road!;
    const { isSeason } = road;
    this.$('_endTime')!.active = isSeason;
    this.$('_manyReward')!.active = !isSeason;
    if (isSeason) {
      this.schedule(this._countTime, 1);
      this._countTime();
    }
    this._fillCard();
    this._list.sizeOf = (i) => widthOf(road.steps[i]!);
    this._list.render = (node, i) => this._drawStep(node.needComponent(BaseClass) as TrophyRewardItem, i);
    this._isFilling = true;
    this._list.count = road.steps.length;
    // During a lesson the list stays at the road's beginning, at which the lesson points.
    if (!gg.panelRouter.isShow({ panel: PanelConfigs.GuideNew })) this._list.scrollToRow(road.next - 1);
    this._isFilling = false;
    setText(this.$('_labBarLevel'), road.home.score);
    this._placeBar();
    this.scheduleOnce(() => ViewMgr.Inst.showNextGUide());
  }

  private _drawStep(item: TrophyRewardItem, i: number): void {
    const road = this._road!;
    item.draw(road.steps[i]!, road);
    if (!this._isFilling) changeOpacity(item.node);
  }

  /** Draws the steps anew after a claim or a purchase. */
  private _redraw(): void {
    if (!this._road) return;
    this._isFilling = true;
    this._list.count = this._road.steps.length;
    this._isFilling = false;
  }

  private _countTime(): void {
    const left = this._road!.home.resetTime - vq_common.servertime.now;
    if (left >= 0) {
      setText(this.$('_endTime'), `赛季倒计时：${TimeUtils.getDHMS(left)}`);
      return;
    }
    this.unschedule(this._countTime);
    gg.tzUtils.showToast('赛季已结束');
    this._onBtClose();
  }

  // The player's way along the road

  /** Places the golden bar. It begins beyond the left edge, however long the way is. */
  private _placeBar(): void {
    const { offset, view } = this._scroll;
    const left = -view.width / 2;
    const at = left + offset.x + MARK + (this._road?.walked ?? 0);
    const bar = this.$('_bar')!;
    bar.x = left - 20;
    bar.width = Math.min(view.width + 40, Math.max(0, at - bar.x));
    this.$('_spLevel')!.x = at;
  }

  _onBtJump(): void {
    if (this._road) this._list.scrollToRow(this._road.next - 1, JUMP_SECONDS);
  }

  // The advanced guide

  /**
   * Shows or hides the card of the advanced guide. The road makes room for it, and what the player looks at stands
   * still.
   */
  showCardNode(isShown: boolean): void {
    const card = this.$('_card')!;
    const isOn = isShown && !!this._road && !this._road.hasGuide;
    const align = this.$('_scrollView', EdgeAlign)!;
    card.active = isOn;
    const left = isOn ? CARD_WIDTH : 0;
    const by = left - Number(align.left);
    if (by === 0) return;
    align.left = left;
    this._scroll.shift({ x: by });
    this._placeBar();
  }

  private _fillCard(): void {
    this.$('_btBuyGuide', PriceButton)!.offer = { yuan: priceOf(GoodsId.trophyGuide) };
    const plant = this.$('_plant')!;
    showLiving({ cardId: ActionPlant.bbseed }, plant);
    this.showCardNode(true);
  }

  _onBtBuyGuide(): Promise<void> {
    return buy(
      {
        ...goodsSale({ goodsId: GoodsId.trophyGuide }),
        isSilent: true,
        redraw: () => {
          this._road!.home.pveScorePayState = 1;
          this.showCardNode(false);
          this._redraw();
        },
      },
      this,
    );
  }

  _onBtPlant(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: ActionPlant.bbseed });
  }

  _onBtProp(_event: ClickEvent, which: string): void {
    const id = CARD_PROPS[Number(which)]!;
    ViewMgr.Inst.showCommonItemInfoWindow({ showData: { type: EShowType.fightProp, id } });
  }

  /** Called by a tap on the cover over rewards of the guide that can't be taken yet: tells the player why. */
  _onBtCover(): void {
    if (this._road?.hasGuide) gg.tzUtils.showToast('还未达到对应杯数');
    else {
      gg.tzUtils.showToast('请解锁高级奖杯指南');
      this.showCardNode(true);
    }
  }

  // Rewards

  async _onBtAward({ target }: ClickEvent): Promise<void> {
    const reward = this.getJs(target)?.getData<ShownReward>();
    if (!reward || this._road?.stateOf(reward.step, reward) !== RewardState.ready) return;
    ViewMgr.Inst.hideGuideNode();
    const { step, way } = reward;
    if (way === RoadWay.shop) {
      this.$('_payPage', PayPage)!.open(step.buyShopId!, (taken) => {
        if (taken) this._road!.home.pveScoreRewardStateMap = taken;
        this._redraw();
      });
      return;
    }
    const choice = way === RoadWay.guide && guideRewards(step).findLast(leavesChoice);
    if (!choice) {
      await this._take(step, way);
      return;
    }
    optionalPlantFun(choice, (plantId) => void this._take(step, way, plantId));
  }

  private _take(step: PveScoreRow, way: RoadWay, plantId?: number): Promise<void> {
    return buy(
      {
        price: way === RoadWay.video ? { video: eVideoPoint.levelAward } : 'free',
        take: () => claim('cup/getCupFreeRewardV2', { id: step.level, rewardId: way, plantId }),
        isSilent: true,
        bought: (reply) => {
          book(step, reply);
          if (this._road) this._road.home.pveScoreRewardStateMap = reply.pveScoreRewardStateMap;
          const closed = (): void => ViewMgr.Inst.showNextGUide();
          showRewards(reply.rewards, { source: '奖杯奖励', closed });
        },
        redraw: () => this._redraw(),
      },
      this,
    );
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.TrophyReward });
  }

  protected override leave(): void {
    void fadeAway(this.panel, () => ViewMgr.Inst.hideGuidPanel());
  }
}

/** Notes what was taken, also when the road has been left meanwhile. */
function book({ mapId }: PveScoreRow, reply: RequestReply<'cup/getCupFreeRewardV2'>): void {
  gg.eventManager.emit('OnUpdateRedPot', { trophy: reply.cupFreeRewardsNotReceived });
  const map = serverTables.allConfigData.mapShopConfig.find(({ goodsId }) => goodsId === mapId);
  if (map && !gg.userMgr.getPlayerMap().includes(map.mapSkinId)) gg.userMgr.addPlayerMap(map.mapSkinId);
}
