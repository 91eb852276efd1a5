import { type Touch, tween, VirtualList } from '#engine';
import { missionDoors } from '#src/enums/GlobalSetting';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { GlobalRow } from '#src/tables/server/index';
import { fadeAway } from '#src/ui/base/fadeAway';
import { PagePanel } from '#src/ui/base/PagePanel';
import { untilKnown } from '#src/ui/base/untilKnown';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { DispatchMgr } from './DispatchMgr';
import { isClaimable, MissionCard } from './MissionCard';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    dispatch: undefined;
  }
}

/** Pixels before the first card and after the last one. */
const MARGIN = 40;
/** x from which the cards slide in, beyond the right edge. */
const FAR = 1500;
const [BUTTON_ON, BUTTON_OFF] = [0, 1];

/** The missions, as postcards from the plants that are on their way. */
export class Dispatch extends PagePanel<undefined> {
  static override readonly className: string = 'Dispatch';
  protected override readonly panel = PanelConfigs.dispatch;

  private _dispatchCfg: readonly GlobalRow[] = [];

  override onLoad(): void {
    this._dispatchCfg = gg.gameMgr.allConfigData.globalConfig.filter(({ id }) => missionDoors.includes(id));
    this.node.on('touchStartCapture', this._hideBubbles, this);
    this._list.before = this._list.after = MARGIN;
    this._list.node.on('scrolling', this.onScrollViewEvent, this);
    this._list.render = (row, i) => row.needComponent(MissionCard).draw(i + 1, this._dispatchCfg[i]!);
  }

  private get _list(): VirtualList {
    return this.node.need('New ScrollView').needComponent(VirtualList);
  }

  private get _cards(): MissionCard[] {
    return this._dispatchCfg.flatMap((_, i) => this._list.rowAt(i)?.getComponent(MissionCard) ?? []);
  }

  override async show(request: ShowRequest<undefined>): Promise<void> {
    const missions = DispatchMgr.Inst;
    let isTold = false;
    const known = untilKnown(this, async () => {
      const answers = await Promise.all([missions.getDispathNewConfig(), missions.gethomePageData()]);
      const isThere = !answers.includes(false);
      if (!isThere && !isTold) gg.tzUtils.showToast('网络错误');
      isTold = true;
      return isThere;
    });
    await super.show(request);
    if (await known) this._enter();
  }

  protected override fill(): void {
    EventMgr.Inst.on('DispatchPlant', this, this._redraw);
    gg.audioMgr?.playEffect('main/main_fanye');
    gg.audioMgr?.playEffect('other/show01');
    gg.audioMgr?.playBgm('other/dispatchBgm');
  }

  override onDestroy(): void {
    EventMgr.Inst.offAllCaller(this);
    super.onDestroy();
  }

  /** One card after the other slides in. */
  private _enter(): void {
    this._redraw();
    this._list.scroll.scrollToLeft();
    const cards = this._cards;
    for (const [i, card] of cards.entries()) {
      const face = card.node.need('face');
      face.x = FAR;
      tween(face)
        .delay(0.1 * i)
        .to(0.8, { x: -10 }, 'quadOut')
        .to(0.1, { x: 0 }, 'quadOut')
        .call(() => i === cards.length - 1 && ViewMgr.Inst.showNextGUide())
        .start();
    }
    this.scheduleOnce(this.onScrollViewEvent, 0.8);
  }

  private _redraw(): void {
    this._list.count = this._dispatchCfg.length;
    this.schedule(this._updateTimeView, 1);
    this._updateTimeView();
    const level = gg.userMgr.getPlayerData().userRating;
    vq_common.mpsdk.reportEvent(ReportDef.P20801, `${level}_${this._dispatchCfg.length}`);
  }

  private _updateTimeView(): void {
    for (const card of this._cards) card.tick();
    const missions = DispatchMgr.Inst;
    const claim = this.$('_btGetAll')!;
    claim.needComponent(BoxSwitch).index = this._canClaim ? BUTTON_ON : BUTTON_OFF;
    claim.need('red').active = missions.haveReward();
  }

  private get _canClaim(): boolean {
    return this._dispatchCfg.some((_, i) => isClaimable(i + 1));
  }

  /** A touch beside a bubble closes it; one on a reward tells more about that. */
  private _hideBubbles({ target }: Touch): void {
    for (const card of this._cards) card.hideBubble(target);
  }

  /** Shows the arrow at the right edge while more cards wait there. */
  onScrollViewEvent(): void {
    const { offset, room } = this._list.scroll;
    this.$('_btRight')!.active = Math.abs(offset.x) + 50 < room.x;
  }

  _onBtRight(): void {
    this._list.scroll.scrollToRight(0.2);
  }

  /** Claims what all missions have earned. The button waits for the answer, so there is only one claim at a time. */
  async _onBtGetAll(): Promise<void> {
    if (!this._canClaim) {
      gg.tzUtils.showToast('请过会儿再来');
      return;
    }
    const claimed = await new Promise<number | null>((resolve) =>
      DispatchMgr.Inst.getDispatchReward(resolve, () => resolve(null)),
    );
    if (claimed === 0) gg.tzUtils.showToast('暂无奖励，过会再来');
    if (claimed && this.isValid) this._enter();
  }

  _onBtQuick(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.dispatchRewardQuick);
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.dispatch });
  }

  protected override leave(): void {
    void fadeAway(this.panel, () => {
      gg.audioMgr?.playBgm('main/BJBGMMAIN');
      // A lesson that was still waiting for the cards comes again another time.
      ViewMgr.Inst.hideGuidPanel();
    });
  }
}
