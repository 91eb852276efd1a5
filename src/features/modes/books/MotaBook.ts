import { type ClickEvent, type Node, RichText, type Toggle, VirtualList } from '#engine';
import { gg } from '#src/framework/gg';
import { richStrCfgToNSkill } from '#src/framework/text/markers';
import { claim } from '#src/network/requests/claim';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { TowerTaskRow } from '#src/tables/server/index';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import type { Pass } from '../seasons/pass/Pass';
import { TowerGameMgr } from '../tower/TowerGameMgr';
import { PassBook } from './PassBook';
import { towerBook } from './towerBook';

/** The tower's book: tasks bring badges for it, too. */
export class MotaBook extends PassBook {
  static override readonly className: string = 'MotaBook';
  protected override readonly mode = towerBook;

  private _isClaiming = false;

  override onLoad(): void {
    super.onLoad();
    this._tabs.on('checked', this._turn, this);
  }

  private get _tabs(): Node {
    return this.$('_bookTabs')!;
  }

  /** Shows the rewards or the tasks. */
  private _turn({ node }: Toggle): void {
    this._onBtSound();
    const isTasks = node.name === 'tasks';
    this.$('_board')!.active = isTasks;
    this.node.need('take').active = !isTasks;
    // The names of the tracks would stick out behind the tasks.
    this.node.need('way').opacity = isTasks ? 0 : 255;
    // The rewards begin at the player's level again.
    if (!isTasks && this.pass) this.drawAtLevel(this.pass);
  }

  protected override draw(pass: Pass): void {
    super.draw(pass);
    const tower = TowerGameMgr.INST;
    this.$('_next')!.active = pass.home.toNext !== undefined;
    setText(this.$('_badges'), tower.motaBookHomeData?.passScore ?? 0);
    this._tabs.need('book/red').active = pass.ready.length > 0;
    this._tabs.need('tasks/red').active = tower.hasMotaTaskReward();
    fillList(this.$('_tasks', VirtualList), tower.orderedMotaTasks, (cell, task, i) => this._drawTask(cell, task, i));
  }

  private _drawTask(cell: BaseClass, task: TowerTaskRow, i: number): void {
    const tower = TowerGameMgr.INST;
    const { reward, taskCondition, taskId, taskType } = task;
    const done = Math.min(taskCondition, tower.getMotaTaskProcess(taskId));
    setText(cell.$('_name'), `任务${i + 1}`);
    const goal = richStrCfgToNSkill(taskType, [String(taskCondition)], 'n');
    cell.$('_goal', RichText)!.text = `<b>${goal}<color=#e0921e>(${done}/${taskCondition})</color></b>`;
    cell.$('_btTake')!.active = tower.isMotaTaskReady(task);
    cell.$('_done')!.active = tower.isMotaTaskTaken(task);
    fillRewards(cell.$('_rewards', CustomList), reward);
  }

  async _onBtTake({ target }: ClickEvent): Promise<void> {
    const task = this.getJs(target)?.getData<TowerTaskRow>();
    if (!task || this._isClaiming) return;
    this._isClaiming = true;
    const reply = await claim('demonTower/getTaskRewardV1', { taskId: task.taskId });
    this._isClaiming = false;
    if (!reply) return;
    ViewMgr.Inst.getRewardWin(reply.rewards ?? task.reward, '魔塔任务');
    gg.eventManager.emit('towerPassTaskFinsh');
    if (this.isValid) await this.initDataPre();
    // The player may also leave while the book is loading.
    if (!this.isValid) gg.eventManager.emit('TransskyUpdate');
  }
}
