import { EditBox } from '#engine';
import type { AscendTask, EActivityTaskType, RechargeTask } from '#src/enums/activityTasks';
import { GAMEMODE } from '#src/enums/run';
import { readFight as readArenaFight } from '#src/features/modes/arena/match/records';
import { readFight, TPeakBattlePlaybackType } from '#src/features/modes/tournament/fights';
import { NewPlayerTaskNewMgr } from '#src/features/rewards/newcomers/NewPlayerTaskNewMgr';
import { TaskMgr } from '#src/features/rewards/tasks/TaskMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ResPlaybackData } from '#src/network/proto/messages';
import { platform } from '#src/platform/records/current';
import { makeSaveRecord } from '#src/player/record/SaveRecord';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { upper } from '#src/upper/index';
import { GmCmd } from './GmCmd';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    lotteryDebug: undefined;
  }
}

/** The ten tasks of a day. */
const DAILY = Array.from({ length: 10 }, (_, i) => 101 + i);

/** Lets testers change their account. */
export class LotteryDebug extends PopupPanel<undefined> {
  static override readonly className: string = 'LotteryDebug';
  protected override readonly panel = PanelConfigs.lotteryDebug;
  protected override readonly entrance = 'none';
  protected override readonly exit = 'none';

  protected override fill(): void {}

  /** The text in the field beside a button. */
  private _text(method: string): string {
    return this.$(`_${method}Text`, EditBox)!.text.trim();
  }

  onBtScore(): void {
    gg.userMgr.setScore(Number(this._text('onBtScore')));
  }

  onBtResetOnline(): Promise<void> {
    return GmCmd.Inst.onResetOnline();
  }

  onVideoAward(): void {
    gg.userMgr.videoAward_videoCount++;
    gg.eventManager.emit('UpdateVideoAwardEntrance');
  }

  /** Adds progress to a task. The prefixes "dw", "lt" and "atv" choose the tasks of activities. */
  onBtCompoentTask(): void {
    const text = this._text('onBtCompoentTask');
    const [type = 0, count = 1] = text
      .replace(/^[a-z]+/, '')
      .split(',')
      .map(Number);
    if (text.startsWith('dw')) for (let i = 0; i < count; i++) upper.plantAscend.completeTask(type as AscendTask);
    else if (text.startsWith('lt')) upper.recharge.completeTask(type as RechargeTask, count);
    else if (text === 'alldaily') for (const id of DAILY) TaskMgr.Inst.completeTaskId(id, 10);
    else if (text === 'cleardaily') TaskMgr.Inst.clearDaily();
    else if (text.startsWith('atv')) upper.activityTasks.completeTask(type as EActivityTaskType, count);
    else TaskMgr.Inst.completeTaskId(type, count);
  }

  onBtClearTask(): void {
    gg.userMgr.data.taskData = makeSaveRecord(platform.version).taskData;
    gg.userMgr.saveData(2);
    gg.eventManager.emit('OnUpdateRedPot', { task: true });
  }

  async addUserInfo(): Promise<void> {
    const text = this._text('addUserInfo');
    if (!text) return;
    const [type = 0, addNum, detailType] = text.split(',').map(Number);
    const fields = { type, addNum: addNum || 1, detailType: detailType || undefined };
    await GmCmd.Inst.ask('gm/addUserInfo', fields, '添加成功');
  }

  onBtAddUserAllCar(): Promise<void> {
    return GmCmd.Inst.ask('gm/addUserAllCard', {}, '已添加，请重新进入游戏');
  }

  reqAddUserAllTalent(): Promise<void> {
    return GmCmd.Inst.ask('gm/addUserAllTalent', {}, '已添加');
  }

  onAddRune(): void {
    RuneMgr.INST.gm_addRune();
  }

  onBtClearWorldBossData(): void {
    gg.userMgr.clearGameData(GAMEMODE.worldBoss);
    gg.userMgr.setWorldBossChallengeTimes(0, 0);
  }

  onBtNewPlayer(): void {
    NewPlayerTaskNewMgr.Inst.debugTest(Number(this._text('onBtNewPlayer')));
  }

  onUnlockAllBoss(): void {
    gg.userMgr.isDebugPassBoss = true;
    gg.tzUtils.showToast('BOSS所有关卡已解锁');
  }

  // Fights from their records

  onPeakReplayGameData(): void {
    const fightData = readFight({ fightData: this._text('onPeakReplayGameData'), id: 0, round: 1, type: 0 });
    if (!fightData) return;
    this.closeWindow();
    const request = { state: TPeakBattlePlaybackType.schedulePlayback, fightData };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.peakBattlePlaybackFight, null, request);
  }

  onBattle1V1GameData(): void {
    const fightData = this._text('onBattle1V1GameData');
    const first = readArenaFight(Object.assign(new ResPlaybackData(), { fightData, id: 1, round: 1 }));
    if (!first) return;
    this.closeWindow();
    ViewMgr.Inst.showResViewWindow(PanelConfigs.PlaybackFight_1v1Battle, null, { first, rounds: 0 });
  }
}
