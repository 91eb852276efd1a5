import type { ClickEvent, Node } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { ERewardTypes } from '#src/enums/rewards';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { rewardCell } from '#src/framework/data/rewards';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { lookUp } from '#src/network/requests/askServer';
import { bookedAt, isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { serverTables, type VideoDayRow, type VideoTotalRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { showTab } from '#src/ui/base/showTab';
import { setProgress, setText } from '#src/ui/kit/fill';
import { writeRewardName } from '#src/ui/popups/commonGotTips/rewardName';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { diamondPause, videoBringsDiamonds } from './diamondPause';
import { boxOfToday, dayState, hasDayGift, hasStepGift, stepState } from './videoGifts';
import { videoReports } from './videoReports';

interface Page {
  node: string;
  caption: string;
  red(): boolean;
}

const { alreadyGet, canGet, unmet } = ERewardState;

const steps = (): readonly VideoTotalRow[] => serverTables.allConfigData.watchVideoTotalActivityConfig;
const isLadderOpen = (): boolean => steps().some((step) => stepState(step) !== alreadyGet);

const ladder: Page = { node: '_ladder', caption: '累计豪礼', red: hasStepGift };
const week: Page = { node: '_week', caption: '七日好礼', red: hasDayGift };
const diamonds: Page = { node: '_diamonds', caption: '免费钻石', red: videoBringsDiamonds };

/** Shows what videos bring. */
export class GetDiamond extends PopupPanel {
  static override readonly className: string = 'GetDiamond';
  protected override readonly panel = PanelConfigs.getDiamond;

  private _page: Page = diamonds;

  protected override fill(): void {
    const { eventManager, userMgr } = gg;
    for (const event of ['TransskyUpdate', 'VideoTotalUpdate'] as const) eventManager.on(event, this._draw, this);
    eventManager.on('CloseGetDiamondPanel', this.closeWindow, this);
    const { now } = vq_common.servertime;
    if (!TimeUtils.IsSameDay(userMgr.sevenDaysAward_lastRedPointTimes, now)) {
      userMgr.sevenDaysAward_lastRedPointTimes = now;
      this._tellLobby();
    }
    this._page = isLadderOpen() ? ladder : diamonds;
    this._draw();
    this.schedule(this._tick, 1);
    videoReports.opened();
    if (this._page === ladder) videoReports.ladderSeen();
    void this._askVideos();
  }

  /** Asks how many videos the player has watched today: the login doesn't tell it on every server. */
  private async _askVideos(): Promise<void> {
    const reply = await lookUp('sevenDayActivity/getWatchVideoActivityHomePageV1', {});
    if (!reply || !isOfToday(reply)) return;
    gg.userMgr.getServerData().userDailyVideoNum = reply.userDailyVideoNum;
    if (this.isValid) this._draw();
  }

  protected override closeWindow(): void {
    if (!this.isClosing) videoReports.closed();
    super.closeWindow();
  }

  private _tellLobby(): void {
    gg.eventManager.emit('OnUpdateRedPot', { online: true });
  }

  private _draw(): void {
    const pages = isLadderOpen() ? [ladder, week, diamonds] : [week, diamonds];
    if (!pages.includes(this._page)) this._page = diamonds;
    this.$('_tabs', CustomList)!.setList(pages, (cell, page) =>
      showTab(cell!, { caption: page.caption, isChosen: page === this._page, isRed: page.red() }),
    );
    for (const { node } of [ladder, week, diamonds]) this.$(node)!.active = node === this._page.node;
    this._drawLadder();
    this._drawWeek();
    this._drawDiamonds();
  }

  _onBtTab({ target }: ClickEvent): void {
    const page = this.getJs(target)?.getData<Page>();
    if (!page) return;
    this._page = page;
    if (page === week) videoReports.weekSeen();
    else if (page === ladder) videoReports.ladderSeen();
    this._draw();
  }

  // Diamonds

  private _drawDiamonds(): void {
    const left = gg.userMgr.getServerData().adBuyDiamondsRemainderNum;
    const pause = diamondPause();
    const button = this.$('_btDiamonds', PriceButton)!;
    if (left <= 0) button.show('soldOut', '今日已领完');
    else if (pause > 0) button.show({ locked: '' }, `倒计时:${TimeUtils.getTimeMMSS(pause)}`);
    else button.show({ video: eVideoPoint.getDiamod }, '免费获得');
    this.$('_stars')!.active = videoBringsDiamonds();
    setText(this.$('_leftToday'), left > 0 ? `今日剩余${left}次` : '');
  }

  private _tick(): void {
    if (diamondPause() > 0 || this.$('_btDiamonds', PriceButton)!.offer !== null) this._drawDiamonds();
  }

  _onBtDiamonds(): Promise<void> | void {
    if (!videoBringsDiamonds()) return;
    videoReports.diamondsAsked();
    const take = async () => {
      ReportMgr.inst.reportEvent(ReportDef.ver2_9_8Port12);
      videoReports.diamondsWatched();
      const reply = await claim('item/buyDiamondsByAdV1', {});
      if (!reply) return null;
      const reward = { itemType: ERewardTypes.props, itemId: EAwardType.JEWEL, itemNum: reply.currentBuyDiamondsNum };
      return { ...reply, rewards: [reward] };
    };
    const bought = (reply: { adBuyDiamondsRemainderNum: number }): void => {
      gg.userMgr.lastGetDiamondTime = bookedAt(reply);
      if (isOfToday(reply)) gg.userMgr.getServerData().adBuyDiamondsRemainderNum = reply.adBuyDiamondsRemainderNum;
      this._tellLobby();
    };
    const sale = { price: { video: eVideoPoint.getDiamod }, take, bought, source: '看视频获得钻石' };
    return buy({ ...sale, redraw: () => this._draw() }, this);
  }

  // A box a day

  private _drawWeek(): void {
    const days = serverTables.allConfigData.watchVideoSevenDayActivityConfig;
    const today = boxOfToday();
    this.$('_boxes', CustomList)!.setList(days, (cell, day) => {
      const state = dayState(day);
      drawBox(cell!.$('_day'), cell!.$('_picture', CustomSprite)!, day);
      drawState(cell!.$('_box')!, state);
      // Today's box is open to whoever watches enough videos.
      if (day === today) cell!.$('_box')!.need('lock').active = false;
      cell!.$('_today')!.active = day === today;
    });
    if (!today) return;
    drawBox(this.$('_boxDay'), this.$('_boxPicture', CustomSprite)!, today);
    setProgress(this.$('_watched'), gg.userMgr.getServerData().userDailyVideoNum, today.requireVideoNums);
    this._drawButton('_btBox', dayState(today), '领取今日奖励');
  }

  private _drawButton(name: string, state: ERewardState, caption = '领取'): void {
    const button = this.$(name, PriceButton)!;
    if (state === alreadyGet) button.offer = 'taken';
    else button.show(state === canGet ? 'claim' : { locked: '' }, caption);
  }

  /** Shows what may be in the box of a day. */
  _onBtDay({ target }: ClickEvent): void {
    const day = this.getJs(target)?.getData<VideoDayRow>();
    if (!day || dayState(day) === alreadyGet) return;
    videoReports.contentsSeen();
    ViewMgr.Inst.showResViewWindow(PanelConfigs.sevenDaysAwardTips, null, day);
  }

  _onBtBox(): Promise<void> | void {
    const today = boxOfToday();
    if (!today || !this._isDue(dayState(today))) return;
    const take = () => claim('sevenDayActivity/getWatchVideoActivityRewardV1', { id: today.id });
    const bought = (reply: { watchVideoSevenDayRewardMap: Record<string, number | string> }): void => {
      gg.userMgr.getServerData().watchVideoSevenDayRewardMap = reply.watchVideoSevenDayRewardMap;
      gg.userMgr.setSevenDaysAward_LastGotTimes(bookedAt(reply));
      this._tellLobby();
      ReportMgr.inst.reportEvent(ReportDef.ver2_9_8Port20);
      videoReports.boxTaken();
    };
    return buy({ price: 'free', take, bought, source: '七日好礼奖励', redraw: () => this._draw() }, this);
  }

  private _isDue(state: ERewardState): boolean {
    if (state === alreadyGet) gg.tzUtils.showToast('已领取');
    else if (state === unmet) gg.tzUtils.showToast('视频数未达成');
    return state === canGet;
  }

  // Rewards for all videos ever watched

  private _drawLadder(): void {
    const last = this.$('_last', BaseClass)!;
    const lastStep = steps().at(-1)!;
    this.$('_steps', CustomList)!.setList(steps().slice(0, -1), (cell, step) => drawStep(cell!, step));
    last.saveData(lastStep);
    drawStep(last, lastStep);
    setText(last.$('_count'), progressOf(lastStep));
    const next = nextStep();
    setProgress(this.$('_total'), gg.userMgr.totalVideoCount, next.requireVideoNums);
    const reward = { ...rewardCell(next.rewardInfoBean), isPlantShowNum: true };
    void gg.gameMgr.initRewadItem(reward, this.$('_next')!.children[0]);
    this._drawButton('_btNext', stepState(next));
  }

  _onBtNext(): Promise<void> | void {
    return this._takeStep(nextStep());
  }

  _onBtStep({ target }: ClickEvent): Promise<void> | void {
    const step = this.getJs(target)?.getData<VideoTotalRow>();
    if (step) return this._takeStep(step);
  }

  private _takeStep(step: VideoTotalRow): Promise<void> | void {
    if (!this._isDue(stepState(step))) return;
    const take = async () => {
      const reply = await claim('sevenDayActivity/getWatchVideoTotalActivityRewardV1', { id: step.id });
      return reply && { taken: reply.watchVideoTotalActivityRewardMap, rewards: [reply.rewards] };
    };
    const bought = ({ taken }: { taken: Readonly<Record<string, number | string>> }): void => {
      gg.userMgr.getServerData().watchVideoTotalActivityRewardMap = { ...taken };
      this._tellLobby();
      videoReports.stepTaken(nextStep().id);
    };
    return buy({ price: 'free', take, bought, source: '累计豪礼', redraw: () => this._draw() }, this);
  }
}

function drawBox(day: Node | null, picture: CustomSprite, { id, quality }: VideoDayRow): void {
  setText(day, `第${id}天`);
  picture.index = quality - 1;
}

/** Returns the first step whose reward isn't taken; the last one when all are. */
const nextStep = (): VideoTotalRow => steps().find((step) => stepState(step) !== alreadyGet) ?? steps().at(-1)!;

const progressOf = ({ requireVideoNums }: VideoTotalRow): string => `${gg.userMgr.totalVideoCount}/${requireVideoNums}`;

function drawStep(cell: BaseClass, step: VideoTotalRow): void {
  const { rewardInfoBean: reward } = step;
  const state = stepState(step);
  const isDue = state === canGet;
  const data = { ...rewardCell(reward), isPlantShowNum: true, isClick: !isDue };
  void gg.gameMgr.initRewadItem(data, cell.$('_reward')!.children[0]);
  drawState(cell.$('_state')!, state);
  writeRewardName(cell.$('_name'), reward);
  setText(cell.$('_count'), { [unmet]: progressOf(step), [canGet]: '可领取', [alreadyGet]: '已领取' }[state]);
  cell.node.child('_btStep')!.active = isDue;
}

function drawState(node: Node, state: ERewardState): void {
  node.need('lock').active = state === unmet;
  node.need('taken').active = state === alreadyGet;
  node.need('due').active = state === canGet;
}
