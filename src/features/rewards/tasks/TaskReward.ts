import { EAwardType } from '#src/enums/EAwardType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { TaskKind } from '#src/enums/TaskType';
import { watchVideo } from '#src/features/shop/buying/watchVideo';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { TaskMgr } from './TaskMgr';

interface RewardData {
  taskId: number;
  num: number;
  /** The item, as an `EAwardType`. */
  type: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    taskReward: RewardData;
  }
}

/** Offers the reward of a task, which a video doubles. */
export class TaskReward extends PopupPanel<RewardData> {
  static override readonly className: string = 'TaskReward';
  protected override readonly panel = PanelConfigs.taskReward;
  protected override readonly exit = 'fade';

  private _taskId = 0;
  private _isClaiming = false;
  /** The player has watched the video, and needn't again if the claim is refused. */
  private _hasWatched = false;

  protected override fill(data?: RewardData): void {
    if (!data) return;
    this._taskId = data.taskId;
    gg.eventManager.on('OnUpdateRedPot', this._hear, this);
    setText(this.$('_num'), data.num);
    loadIconSprite(this.$('_icon')!, `resIconPic/award_item/itemaward${data.type || EAwardType.JEWEL}`);
  }

  /** Closes the window when its reward was taken by a claim from an earlier visit, which the server answers only now. */
  private _hear(changed: RedPoints): void {
    const task = TaskMgr.Inst.getDataBykey(this._taskId);
    if ('task' in changed && task && !TaskMgr.Inst.isWaiting(task)) this.closeWindow();
  }

  onClickReward(): void {
    void this._claim(false);
  }

  onClickDoubleReward(): void {
    if (this._isClaiming) return;
    const isDaily = TaskMgr.Inst.getDataBykey(this._taskId)?.taskType === TaskKind.daily;
    const serial = isDaily ? eVideoPoint.taskDailyRewardDoubleVide : eVideoPoint.taskWeekRewardDoubleVide;
    const double = (): Promise<void> => {
      this._hasWatched = true;
      return this._claim(true);
    };
    void (this._hasWatched ? double() : watchVideo(serial, double));
  }

  private async _claim(isDouble: boolean): Promise<void> {
    if (this._isClaiming) return;
    this._isClaiming = true;
    const isDaily = TaskMgr.Inst.getDataBykey(this._taskId)?.taskType === TaskKind.daily;
    // If the server doesn't answer, the player can still close the window.
    const isTaken = await TaskMgr.Inst.toServerReceiveTaskReward(this._taskId, isDouble);
    if (!isTaken) {
      this._isClaiming = false;
      return;
    }
    if (isDaily) ReportMgr.inst.reportEvent(isDouble ? ReportDef.ver2_9_8Port10 : ReportDef.ver2_9_8Port09);
    if (this.isValid) this.closeWindow();
  }
}
