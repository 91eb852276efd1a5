import { stopTweens, tween } from '#engine';
import { isNewToPass, isPassExperience } from '#src/battle/run/passExperience';
import { NOMALMODE_WINNUM } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { lightMarks, setText } from '#src/ui/kit/fill';
import { topic } from './topic';

const READING = 2.2;

/** Explains what lives and wins mean for the run, one of them at a time. */
export const goals = topic({
  onTopAXClick(): void {
    const { gameMgr } = gg;
    this._openGoal('lifeBox', `失败后将扣除${gameMgr.lossAhead}点生命。`, gameMgr.getLifeNum());
  },

  onTopJBClick(): void {
    const wins = gg.gameMgr.gettRoundSNum();
    const victory = gg.gameMgr.allConfigData.pveRewardNew2Config.find((row) => row.victory > wins)?.victory ?? 0;
    const left = Math.max(0, victory - wins);
    this._openGoal('winBox', `还差${left}场胜利可获得${victory}胜奖励。`, Math.min(wins, NOMALMODE_WINNUM.nomal));
  },

  /** Shows all rewards for victories, and marks the one that the run has reached. They don't add up. */
  showRewardView(): void {
    const wins = gg.gameMgr.gettRoundSNum();
    const isNew = isNewToPass(gg.userMgr.getAllRoundNum() + 1);
    const rows = gg.gameMgr.allConfigData.pveRewardNew2Config;
    const reached = rows.findLast(({ victory }) => victory <= wins);
    const steps = rows.map((row) => ({
      caption: `${row.victory}胜`,
      rewards: row.rewardInfoBeans.filter((reward) => !isNew || !isPassExperience(reward)),
      isReached: row === reached,
    }));
    this.hideAll();
    this._onBtSound();
    ViewMgr.Inst.showResViewWindow(PanelConfigs.rewardShow, null, steps);
  },

  _openGoal(name: string, text: string, count: number): void {
    if (this._isExplaining()) return;
    this.hideAll();
    this._onBtSound();
    const box = this.mainNode.need(name);
    setText(box.need('text'), text);
    lightMarks(box.need('marks'), count);
    stopTweens(box);
    box.active = true;
    box.opacity = 0;
    tween(box)
      .to(0.12, { opacity: 255 })
      .delay(READING)
      .to(0.3, { opacity: 0 })
      .call(() => this._hideGoals())
      .start();
  },

  _isExplaining(): boolean {
    return this.mainNode.need('lifeBox').active || this.mainNode.need('winBox').active;
  },
  _hideGoals(): void {
    this.mainNode.need('lifeBox').active = false;
    this.mainNode.need('winBox').active = false;
  },
});
