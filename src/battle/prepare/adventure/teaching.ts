import { once } from '#engine';
import { timeCardRefreshRound } from '#src/battle/core/side/scriptedOffers';
import { PLANT_PRICE } from '#src/battle/core/side/trading';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { NOMALMODE_WINNUM } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

const { MUBIAO_TEN, NEWUSER, NONE, SELL, SHOPFOOD } = GUIDETYPE;
const { bale, ganzhe, pear, pitaya, taozi } = ActionPlant;

/** Steps of the newcomers' tutorial that stand by themselves. */
const PEACH_STORY = 100;
const PEACH_LESSON = 53;
/** After these steps, the tutorial goes on in the next round. */
const FIRST_ROUND_END = 17;
const ROUND_ENDS: readonly number[] = [FIRST_ROUND_END, 24];
const FOOD_ROUND = 3;

/** Plants on trial introduce themselves in the round in which the shop offers them. */
const trials = [
  { plant: bale, step: 105 },
  { plant: pitaya, step: 107 },
  { plant: pear, step: 109 },
];

/** New players are taught while they prepare. */
export const teaching = topic(['_btnMuteClick'], {
  /** Returns false when the lesson isn't due. `over` runs once after it has been shown. */
  _teach(
    type: GUIDETYPE,
    over: () => void,
    { advance = false, step }: { advance?: boolean; step?: number } = {},
  ): boolean {
    this.hideAll();
    return ViewMgr.Inst.showGudieNew(type, null, advance, null, step, once(over, this));
  },

  /** Before a run's first shop: lets the peach on trial join, and explains peach and goal if that is due. */
  showFristTalk(next: () => void): void {
    const isTenWins = gg.userMgr.checkNewUserNeed().newAllRound === NOMALMODE_WINNUM.nomal;
    const tellGoal = (): void => {
      if (!isTenWins || !this._teach(MUBIAO_TEN, next)) next();
    };
    if (!gg.userMgr.isHaveTimeCard(taozi)) {
      tellGoal();
      return;
    }
    const key = `popPlant${taozi}`;
    const isKnown = gg.storage.getItem(key);
    if (!isKnown) gg.storage.setItem(key, String(vq_common.servertime.now));
    const join = (): void => {
      this.XinShouPlantToMyTeam();
      const explain = (): void => {
        if (!this._teach(NEWUSER, tellGoal, { step: PEACH_LESSON })) tellGoal();
      };
      if (isKnown) next();
      else this.scheduleOnce(explain, 0.2);
    };
    if (isKnown || !this._teach(NEWUSER, join, { step: PEACH_STORY })) join();
  },

  /** Returns true when the first tutorial goes on in this round. */
  _isLessonDue(): boolean {
    const { userMgr } = gg;
    return !userMgr.hasGuide(NEWUSER) && ROUND_ENDS.includes(userMgr.getGuideStepNew());
  },

  /** Returns true when the player is back from the first fight ever. */
  _isFirstReturn(): boolean {
    return this._isLessonDue() && gg.userMgr.getGuideStepNew() === FIRST_ROUND_END;
  },

  /** Returns true when foods have to be explained, which are new in the first run's shop. */
  _isFoodNew(): boolean {
    const { gameMgr, userMgr } = gg;
    return userMgr.getAllRoundNum() === 0 && gameMgr.getRound() >= FOOD_ROUND && !userMgr.hasGuide(SHOPFOOD);
  },

  /** Returns true when selling has to be explained: the row is full, and there is sunshine left. */
  _isRoomNeeded(): boolean {
    const { gameMgr, userMgr } = gg;
    return (
      userMgr.getAllRoundNum() === 1 &&
      !userMgr.hasGuide(SELL) &&
      gameMgr.getJBNum() >= PLANT_PRICE &&
      gameMgr.battle.getAllPlants().every(Boolean)
    );
  },

  /** Returns the lesson that is due between two rounds, before the player can fight on; `NONE` if there is none. */
  _dueGuide(): GUIDETYPE {
    if (this._isLessonDue()) return NEWUSER;
    if (this._isFoodNew()) return SHOPFOOD;
    return this._isRoomNeeded() ? SELL : NONE;
  },

  /**
   * Teaches a player who opens a run. One who left right after a fight has missed the lesson that comes then: it comes
   * now, in the first tutorial only with the shop that has been dealt for it.
   */
  _teachOnEntry(): void {
    const { gameMgr, userMgr } = gg;
    const isDealt = gameMgr.battle.left.shopPlants.some(({ plantData }) => plantData?.action === ganzhe);
    const isTime = userMgr.hasGuide(NEWUSER) || this._isFirstReturn() || (this._isLessonDue() && isDealt);
    if (!isTime || !this._checkGuide()) ViewMgr.Inst.showFrishtEnterGude(NEWUSER);
  },

  /** Opens the lesson that is due between two rounds. Returns false if there is none. */
  _checkGuide(): boolean {
    const type = this._dueGuide();
    this._btnMuteClick = false;
    return type !== NONE && this._teach(type, () => this.checkNextWindow(), { advance: type === NEWUSER });
  },

  /** Explains selling if that is due. */
  checkNeedBuy(over: () => void): boolean {
    return this._isRoomNeeded() && this._teach(SELL, over);
  },

  /** Makes plants on trial sparkle in the shop. */
  _showTrials(): void {
    if (!gg.gameMgr.getIsNewNeedEff()) return;
    for (const [place, { plantData }] of gg.gameMgr.battle.left.shopPlants.entries())
      if (trials.some(({ plant }) => plant === plantData?.action))
        this.screen.sparkle(this.cellOf(this.shopNode, place), 'rune_refreshEff');
  },

  /** After the last window, lets the plant on trial that is due in this round introduce itself, and then calls `next`. */
  _tellTrial(next: () => void): void {
    const round = gg.gameMgr.getRound();
    const trial = trials.find(({ plant }) => timeCardRefreshRound[plant] === round && gg.userMgr.isHaveTimeCard(plant));
    const go = (): void => {
      this._showTrials();
      next();
    };
    const over = (): void => {
      this.checkNewPlantTipState();
      go();
    };
    if (!trial || !this._teach(NEWUSER, over, { step: trial.step })) go();
  },
});
