import { type ClickEvent, Label, tween, VirtualList } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { ERewardState } from '#src/enums/states';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { ActivityState, ActivityTaskMgr, EActivityTask } from '#src/features/rewards/tasks/ActivityTaskMgr';
import { EarnedPoints } from '#src/features/rewards/tasks/EarnedPoints';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { SevenDayBoxRow, SevenDayTaskRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { colorName } from '#src/ui/kit/cards';
import { fillList, setText } from '#src/ui/kit/fill';
import { activityWay } from './activityWays';
import { drawDays, isTooEarly } from './dayTabs';
import { fillDayTask } from './dayTask';

const { sevenAdventure, sevenAdventureIntegral } = EActivityTask;
const BAR = 700;
/** Seconds after which the bar begins to glow for new points, as their stars land. */
const FILL_AFTER = 1.7;
/** The machine that moves the bar is heard this often. */
const CRACKLE_SECONDS = 5;

const shown: Readonly<Record<ActivityState, ERewardState>> = {
  [ActivityState.taken]: ERewardState.alreadyGet,
  [ActivityState.open]: ERewardState.unmet,
  [ActivityState.reached]: ERewardState.canGet,
};

/** A newcomer's first week: tasks for each day, and boxes for their points. */
export class SevenAdventure extends PopupPanel {
  static override readonly className: string = 'SevenAdventure';
  protected override readonly panel = PanelConfigs.sevenAdventure;
  protected override readonly exit = 'fade';

  private _day = 1;
  private readonly _points = new EarnedPoints(
    this,
    {
      icon: 'resComm/textures/symbol/starFull',
      icons: 10,
      isHeardLanding: true,
      sound: 'main/cilun',
      seconds: 0.9,
      turns: 2,
    },
    () => this._drawPoints(),
  );

  override show(request: ShowRequest): void {
    gg.eventManager.on('OnUpdateRedPot', this._onRedPoint, this);
    gg.eventManager.on('CloseCommonGotTips', this._countPoints, this);
    super.show(request);
    gg.audioMgr?.playBgm('other/sevenAdventureBgm');
    this._crackle();
    this.schedule(this._crackle, CRACKLE_SECONDS);
  }

  private _crackle(): void {
    gg.audioMgr?.playEffect('other/dianliu');
  }

  override hide(request: HideRequest): void {
    gg.audioMgr?.playBgm('main/BJBGMMAIN');
    super.hide(request);
  }

  protected override fill(): void {
    this._day = Math.min(7, this._today);
    const draw = (): void => {
      if (!this.isValid) return;
      const { points } = ActivityTaskMgr.Inst;
      this._points.set(points);
      this.$('_pointsBar')!.width = this._widthOf(points);
      this._draw();
    };
    draw();
    this._countDown();
    this.schedule(this._countDown, 1);
    void ActivityTaskMgr.Inst.getSevenAdventureData().then(draw);
  }

  private get _today(): number {
    return gg.userMgr.getSevenActiveConfig().offDay;
  }

  private _countDown(): void {
    const { offTime } = gg.userMgr.getSevenActiveConfig();
    setText(this.$('_timeLeft'), TimeUtils.getDHM(offTime).replace('小时', '时').replace('分钟', '分'));
    if (offTime <= 0) this.closeWindow();
  }

  private _onRedPoint(changed: RedPoints): void {
    if ('sevenAdventure' in changed) this._draw();
  }

  private _draw(): void {
    const tasks = ActivityTaskMgr.Inst;
    drawDays(this.$('_days')!, this._day, this._today, (day) => tasks.getRedPoint(sevenAdventure, day));
    this._drawTasks();
    this._drawBoxes();
  }

  private _drawTasks(): void {
    const tasks = ActivityTaskMgr.Inst;
    const stateOf = ({ id }: SevenDayTaskRow): ActivityState => tasks.getTaskState(sevenAdventure, id);
    const doneOf = (row: SevenDayTaskRow): number => tasks.getTaskCompleteNum(sevenAdventure, row.id) / row.requirement;
    const rows = tasks.tasks
      .filter(({ day }) => day === this._day)
      .toSorted((a, b) => stateOf(b) - stateOf(a) || b.top - a.top || doneOf(b) - doneOf(a));
    fillList(this.$('_tasks', VirtualList), rows, (cell, row) =>
      fillDayTask(cell, row, tasks.getTaskCompleteNum(sevenAdventure, row.id), shown[stateOf(row)]),
    );
  }

  /** The points that the last box asks for. */
  private get _all(): number {
    return ActivityTaskMgr.Inst.boxes.at(-1)?.requireExp ?? 1;
  }

  private _drawPoints(): void {
    const { shown } = this._points;
    const next = ActivityTaskMgr.Inst.boxes.find(({ requireExp }) => requireExp > shown);
    setText(this.$('_total'), shown);
    setText(this.$('_next'), `/ ${next?.requireExp ?? this._all}`);
  }

  private _widthOf(points: number): number {
    return BAR * Math.min(1, points / this._all);
  }

  private _countPoints(): void {
    const { points } = ActivityTaskMgr.Inst;
    if (points <= this._points.known) return;
    const filled = this._fillBar(points);
    this._points.earn(points, this.content, this.$('_star')!, () => filled);
  }

  /** The bar grows while the number counts, and glows. */
  private _fillBar(points: number): Promise<void> {
    const bar = this.$('_pointsBar')!;
    const widen = (width: number): void => {
      bar.width = width;
    };
    return new Promise((resolve) => {
      tween(this.$('_glow')!)
        .delay(FILL_AFTER)
        .to(0.1, { opacity: 255 })
        .value(0.5, bar.width, this._widthOf(points), widen)
        .to(0.1, { opacity: 0 })
        .call(resolve)
        .start();
    });
  }

  private _drawBoxes(): void {
    const tasks = ActivityTaskMgr.Inst;
    const all = this._all;
    this._drawPoints();
    for (const [i, box] of this.$('_boxes')!.children.entries()) {
      const row = tasks.boxes[i];
      box.active = !!row;
      if (!row) continue;
      const state = tasks.getTaskState(sevenAdventureIntegral, row.id);
      box.x = (BAR * row.requireExp) / all;
      const plantId = plantIn(row);
      const plant = plantId && CultivateMgr.Inst.getPlantConfig1(plantId);
      const [isReached, isTaken] = [state === ActivityState.reached, state === ActivityState.taken];
      const chest = `resComm/textures/symbol/${isTaken ? 'chestOpen' : 'chest'}`;
      loadIconSprite(box.need('icon'), plant ? CultivateMgr.Inst.getPlantOrSkinIcon(plant.id) : chest);
      const name = box.child('name')?.getComponent(Label);
      if (plant && name) {
        name.text = plant.name;
        colorName(name, plant.quality);
        const ground = box.need('ground');
        ground.active = true;
        ground.needComponent(BoxSwitch).index = plant.quality - 1;
      }
      box.need('light').active = box.need('red').active = isReached;
      box.need('icon').opacity = isTaken ? 110 : 255;
      box.need('taken').active = isTaken;
      setText(box.need('points'), row.requireExp);
    }
  }

  _onBtDay(_event: ClickEvent, text: string): void {
    const day = Number(text);
    if (isTooEarly(day, this._today)) return;
    this._day = day;
    this._draw();
    this.$('_tasks', VirtualList)!.scrollToRow(0);
  }

  async _onBtGet({ target }: ClickEvent): Promise<void> {
    const row = this.getJs(target)?.getData<SevenDayTaskRow>();
    if (!row) return;
    if (row.day > this._today) gg.tzUtils.showToast('请明天再来领取奖励！');
    else await this._claim(sevenAdventure, row.id);
  }

  async _onBtBox({ target }: ClickEvent, text: string): Promise<void> {
    const tasks = ActivityTaskMgr.Inst;
    const row = tasks.boxes[Number(text)];
    if (!row) return;
    const state = tasks.getTaskState(sevenAdventureIntegral, row.id);
    if (state === ActivityState.reached) await this._claim(sevenAdventureIntegral, row.id);
    else if (state === ActivityState.taken) gg.tzUtils.showToast('奖励已领取');
    else void ViewMgr.Inst.showItemInfo({ node: target }, row.rewards, this.$('_bubble')!, !plantIn(row));
  }

  private async _claim(kind: EActivityTask, id: number): Promise<void> {
    const rewards = await ActivityTaskMgr.Inst.receiveTaskReward(kind, id);
    if (rewards) ViewMgr.Inst.getRewardWin(rewards, '七日奖励');
    if (this.isValid) this._draw();
  }

  _onBtGo({ target }: ClickEvent): void {
    const row = this.getJs(target)?.getData<SevenDayTaskRow>();
    const way = row && activityWay(row.typeId);
    // Hides the window once the new page covers it, so that it needs no closing animation.
    way?.((error) => {
      if (!error) gg.panelRouter.hide({ panel: this.panel });
    });
  }
}

/** The plant in a box, whose picture the box shows; null if it holds none. */
const plantIn = ({ rewards: [reward] }: SevenDayBoxRow): number | null =>
  reward?.rewardType === ERewardTypes.card ? reward.detailRewardType : null;
