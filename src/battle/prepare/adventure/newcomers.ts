import { type Node, tween } from '#engine';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { NewPlayerTaskType } from '#src/enums/activityTasks';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { setProgress, setText } from '#src/ui/kit/fill';
import { upper } from '#src/upper/index';
import { RafflePop, raffleCell } from './RafflePop';
import { topic } from './topic';

/** After this many runs, the newcomers' tasks aren't shown any more. */
const LED_RUNS = 5;
const MANY_APPLES = 3;
const TASK_LESSON = 57;
/** Tasks whose count only grows in fights. */
const fightTasks: readonly number[] = [NewPlayerTaskType.kill, NewPlayerTaskType.victory, NewPlayerTaskType.fruitKill];

/** The victories for the last reward of the first track, and the storage key of the note that they were told. */
const MOST_WINS = 100;
const ALL_TOLD = '_openWinRewardPop1_100';

const hop = (box: Node): void =>
  void tween(box).to(0.12, { scale: 1.12 }, 'sineOut').to(0.18, { scale: 1 }, 'backOut').start();

/** What the preparation shows of the newcomers' tasks. */
export const newcomers = topic({
  /** Shows a newcomer's task, and later the way to the next reward for victories. */
  _showNewPlayerTaskBox(): void {
    const { userMgr } = gg;
    const isLater = this._showRaffle();
    const goal = isLater ? null : upper.newPlayerTasks.goal;
    const box = this.mainNode.need('newPlayerBox');
    box.active = !!goal && userMgr.getAllRoundNum() < LED_RUNS && !userMgr.isNewPlayerVer1();
    if (!goal || !box.active) return;
    const { done, need, taskInfo } = goal;
    // On the dark box, red can only be read with a light edge.
    const count =
      done >= need
        ? `<color=#00ff00>${need}</color>`
        : `<outline color=#fff3cf width=2><color=#ff0000>${done}</color></outline>`;
    setText(box.need('tips'), `<b>${taskInfo.replace('n', `${count}/${need}`)}</b>`);
  },

  /** Calls attention to what the box of the newcomer's task reads now. */
  _tellTask(): void {
    hop(this.mainNode.need('newPlayerBox'));
  },

  _isTaskOfFights(): boolean {
    const { goal } = upper.newPlayerTasks;
    return !!goal && fightTasks.includes(goal.taskType);
  },

  _showRaffle(): boolean {
    const { raffleGoal } = upper.welfareCenter;
    const box = this.mainNode.need('raffleBox');
    box.active = !!raffleGoal;
    if (!raffleGoal) return false;
    setProgress(box.need('wins'), Math.min(raffleGoal.done, raffleGoal.need), raffleGoal.need);
    // The reward isn't clickable by itself: a tap on it does the same as a tap on the bar beside it.
    gg.gameMgr.initRewadItem(raffleCell(raffleGoal.reward), box.need('reward').need('rewardItemNew'));
    return true;
  },

  /** After a victory, shows how the bar of the next reward grows, until all rewards of the first track are reached. */
  _tellVictory(): void {
    const { raffleGoal: goal } = upper.welfareCenter;
    const isWon = gg.gameMgr.gettRoundsType().at(-1) === RoundResult.won;
    // The victory counts once the server has answered. Until then, the bar would grow by an old one again.
    const isCounted = gg.gameMgr.unreportedRounds.length === 0;
    if (!isWon || !isCounted || !goal?.isFirstTrack || gg.storage.getItem(ALL_TOLD)) return;
    if (goal.done >= MOST_WINS) gg.storage.setItem(ALL_TOLD, '1');
    this.mainNode.need('rafflePop').needComponent(RafflePop).tell(goal);
  },

  onRaffleClick(): void {
    if (!upper.welfareCenter.mainBtnShow()) return;
    this._onBtSound();
    ViewMgr.Inst.showResViewWindow(PanelConfigs.welfareCenter);
  },

  /** Opens a lesson for players with many apples in the row: they fulfil the task of fruits, but win no fight. */
  checkNewTaskGuide(): void {
    const { goal } = upper.newPlayerTasks;
    const isForFruits =
      goal?.taskType === NewPlayerTaskType.goBattle && Number(goal.requirement.split('|')[1]) === PlantCategories.Guo;
    const isApple = (unit: Plant | null): boolean => unit?.plantType === ActionPlant.apple;
    if (!isForFruits || gg.gameMgr.battle.getAllPlants().filter(isApple).length <= MANY_APPLES) return;
    ViewMgr.Inst.showGudieNew(GUIDETYPE.NEWUSER, null, false, { id: ActionPlant.apple }, TASK_LESSON);
  },
});
