import { type ClickEvent, type Toggle, VirtualList } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { TaskKind, TaskType } from '#src/enums/TaskType';
import { riseIn } from '#src/framework/effects/listEntrance';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { markedOnPaper } from '#src/framework/text/markers';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { Segment_Config } from '#src/tables/configs';
import type { TaskRow } from '#src/tables/rows/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setProgress, setText } from '#src/ui/kit/fill';
import { EarnedPoints } from './EarnedPoints';
import { FULL_DAY } from './liveness';
import { TaskMgr } from './TaskMgr';

const BAR = 560;
const kinds = [TaskKind.daily, TaskKind.weekly, TaskKind.achievement];
const notes = ['每日0点刷新', '每周一0点刷新', ''];
const shownReports = [ReportDef.P20002, ReportDef.P20005, ReportDef.P20008];
const goReports = [ReportDef.P20003, ReportDef.P20006, ReportDef.P20009];

/** The tasks of the day and of the week, and the achievements. */
export class Task extends PopupPanel {
  static override readonly className: string = 'Task';
  protected override readonly panel = PanelConfigs.task;

  private _tab = 0;
  /** The tab's tasks, in the order in which they are shown. */
  private _rows: readonly TaskRow[] = [];
  /** When the shown day began. */
  private _day: number | undefined;
  private readonly _liveness = new EarnedPoints(
    this,
    { icon: 'resComm/textures/currency/TaskActive', icons: 6, sound: 'other/fly', seconds: 0.5 },
    () => this._drawLiveness(),
  );

  override onLoad(): void {
    this.$('_tabs')!.on('checked', this._onTab, this);
  }

  override show(request: ShowRequest): void {
    const { eventManager } = gg;
    eventManager.on('OnUpdateRedPot', this._onRedPoint, this);
    eventManager.on('CloseCommonGotTips', this._showLiveness, this);
    super.show(request);
    gg.audioMgr?.playEffect('main/main_fanye');
    vq_common.mpsdk.reportEvent(ReportDef.P20001, ReportDef.getUserLevelPlantDes());
    this._reportTab();
  }

  protected override fill(): void {
    const draw = (): void => {
      if (!this.isValid) return;
      this._liveness.set(TaskMgr.Inst.activeValue);
      this._sort();
    };
    draw();
    riseIn(this.$('_list', VirtualList)!);
    TaskMgr.Inst.getTaskRecode(draw);
    this._day = TaskMgr.Inst.data.dailyTime;
    this.schedule(this._turnDay, 1);
  }

  /** Draws the new day's tasks if the window was left open over midnight. */
  private _turnDay(): void {
    const { dailyTime } = TaskMgr.Inst.data;
    if (dailyTime === this._day) return;
    this._day = dailyTime;
    this._liveness.set(TaskMgr.Inst.activeValue);
    this._sort();
  }

  private _onTab(toggle: Toggle): void {
    this._tab = toggle.node.parent!.children.indexOf(toggle.node);
    this._sort();
    const list = this.$('_list', VirtualList)!;
    list.scroll.scrollTo({ x: 0, y: 0 });
    riseIn(list);
    this._reportTab();
  }

  /** Tells operators which tab the player sees, and which of its tasks are done. */
  private _reportTab(): void {
    const done = this._rows.filter((row) => TaskMgr.Inst.isWaiting(row) || TaskMgr.Inst.isOver(row));
    const liveness = this._tab === 0 ? `${TaskMgr.Inst.activeValue}_` : undefined;
    vq_common.mpsdk.reportEvent(shownReports[this._tab]!, done.map(({ id }) => `${id},`).join(''), liveness);
  }

  private _onRedPoint(changed: RedPoints): void {
    if ('task' in changed) this._draw();
  }

  /** Draws the tab's tasks anew: those with a reward to take first, those that are over last. */
  private _sort(): void {
    const tasks = TaskMgr.Inst;
    const order = (row: TaskRow): number => (tasks.isWaiting(row) ? 2 : tasks.isOver(row) ? 0 : 1);
    const done = (row: TaskRow): number => tasks.getTaskCompleteNum(row.id) / tasks.stageOf(row).taskRequirement;
    this._rows = tasks.rowsOf(kinds[this._tab]!).toSorted((a, b) => order(b) - order(a) || done(b) - done(a));
    this._draw();
  }

  /** Draws the tasks in the places that they have already, so that none jumps from under a finger. */
  private _draw(): void {
    const tasks = TaskMgr.Inst;
    for (const [i, tab] of this.$('_tabs')!.children.entries())
      tab.need('red').active = tasks.getTaskHaveReward(kinds[i]!) || (i === 0 && tasks.canOpenBox);
    const isDaily = this._tab === 0;
    this.$('_liveness')!.active = isDaily;
    // Without the liveness bar there is room for one more row.
    const list = this.$('_list')!;
    const [height, y] = isDaily ? [390, -84] : [474, -42];
    list.setSize(list.width, height);
    list.y = y;
    setText(this.$('_note'), notes[this._tab]!);
    fillList(this.$('_list', VirtualList), this._rows, (cell, row) => {
      const stage = tasks.stageOf(row);
      const need = stage.taskRequirement;
      const [isOver, isWaiting] = [tasks.isOver(row), tasks.isWaiting(row)];
      cell.getComponent(BoxSwitch)!.index = isWaiting ? 1 : 0;
      setText(cell.$('_text'), taskText(row, need));
      // An achievement's name stands above it.
      const [textY, barY] = row.name ? [6, -28] : [19, -22];
      cell.$('_text')!.y = textY;
      cell.$('_bar')!.y = barY;
      setText(
        cell.$('_name'),
        this._tab === 2 ? `${row.name} ${'ⅠⅡⅢⅣⅤⅥ'[row.requirementAndReward.indexOf(stage)]}` : '',
      );
      const done = tasks.getTaskCompleteNum(row.id);
      setProgress(cell.$('_bar'), Math.min(done, need), need);
      // Players who have come further already see it: that counts for the next stage.
      if (this._tab === 2) setText(cell.$('_bar'), `${done}/${need}`);
      setText(cell.$('_reward'), stage.rewardNum);
      cell.$('_points')!.active = isDaily;
      setText(cell.$('_points'), row.exp);
      cell.$('_btGet')!.active = isWaiting;
      cell.$('_btGo')!.active = !isWaiting && !isOver && tasks.canGo(row.id);
      cell.$('_over')!.active = isOver;
    });
    this._drawLiveness();
  }

  private _drawLiveness(): void {
    const { known, shown } = this._liveness;
    setText(this.$('_livenessText'), `每日活跃度 ${Math.min(known, FULL_DAY)}/${FULL_DAY}`);
    this.$('_livenessBar')!.width = (BAR * Math.min(shown, FULL_DAY)) / FULL_DAY;
    const { data, canOpenBox } = TaskMgr.Inst;
    this.$('_btBox')!.opacity = data.dailyActiveReward ? 130 : 255;
    this.$('_boxRed')!.active = canOpenBox;
    this.$('_btBox')!.need('full').active = canOpenBox;
    this.$('_btBox')!.need('icon').active = !canOpenBox;
    this.$('_boxTaken')!.active = !!data.dailyActiveReward;
  }

  /** The text tells the new liveness at once, the bar follows. Once it is full, the day's box opens by itself. */
  private _showLiveness(): void {
    const filled = async (): Promise<void> => {
      if (TaskMgr.Inst.canOpenBox) await this._openBox();
    };
    const gained = this._liveness.earn(TaskMgr.Inst.activeValue, this.content, this.$('_flame')!, filled);
    this._drawLiveness();
    if (gained > 0) gg.tzUtils.showToastItem(gained, Ecurrency.TaskActive);
  }

  private async _openBox(): Promise<void> {
    await TaskMgr.Inst.getDailyTaskExpReward();
    if (this.isValid) this._draw();
  }

  _onBtBox({ target }: ClickEvent): void {
    const { canOpenBox, data } = TaskMgr.Inst;
    if (canOpenBox) void this._openBox();
    else if (data.dailyActiveReward) gg.tzUtils.showToast('奖励已领取，请明日再来');
    else
      void ViewMgr.Inst.showItemInfo({ node: target }, gg.gameMgr.allConfigData.dailyTaskExpReward, this.$('_bubble')!);
  }

  _onBtGet({ target }: ClickEvent): void {
    const row = this.getJs(target)?.getData<TaskRow>();
    if (!row) return;
    if (row.taskType === TaskKind.achievement) {
      void TaskMgr.Inst.toServerReceiveTaskReward(row.id);
      return;
    }
    const { rewardNum, rewardType } = TaskMgr.Inst.stageOf(row);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.taskReward, null, { taskId: row.id, num: rewardNum, type: rewardType });
  }

  _onBtGo({ target }: ClickEvent): void {
    const row = this.getJs(target)?.getData<TaskRow>();
    if (!row) return;
    this._onBtClose();
    TaskMgr.Inst.gotoTask(row.id);
    vq_common.mpsdk.reportEvent(goReports[this._tab]!, String(row.id));
  }

  override _onBtClose(): void {
    if (!this.isClosing) vq_common.mpsdk.reportEvent(ReportDef.P20011);
    super._onBtClose();
  }
}

export function taskText({ task, taskContent }: TaskRow, requirement: number): string {
  const isDivision = task === TaskType.arenaDan;
  const what = isDivision ? Segment_Config.getDataByKey(String(requirement), 'Name')?.NameShow : requirement;
  return markedOnPaper(taskContent.replace('n', String(what ?? requirement)));
}
