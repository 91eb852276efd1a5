import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { vq_common } from '#src/platform/vq_common';
import { did } from '#src/upper/deeds';
import { upper } from '#src/upper/index';
import { topic } from '../topic';

/** For steps of the first tutorial whose screen or choice is gone after a restart: the step at which it goes on. */
const resumeAt: Readonly<Record<number, number>> = {
  6: 5,
  8: 7,
  10: 9,
  11: 13,
  12: 13,
  14: 13,
  16: 17,
  20: 19,
  21: 20,
  26: 25,
  28: 27,
};

/** The step of the first tutorial that waits for the first fight. */
const FIRST_FIGHT = 14;

/** Tutorials, teaching levels, and the version with which the player began. */
export const guides = topic({
  addGuide(id: GUIDETYPE): void {
    if (this.data.guide.includes(id)) return;
    if (id === GUIDETYPE.NEWUSER) this.setGuideTypeStep(id, -1);
    this.data.guide.push(id);
    this.saveData();
  },

  /**
   * A player who has finished runs, but not the tutorial's first fight, counts as taught: the tutorial neither starts
   * over nor goes on.
   */
  passKnownLessons(): void {
    const { guide, guideStepN, roundAllNum } = this.data;
    const isBehind = guideStepN >= 0 && guideStepN <= FIRST_FIGHT;
    if (roundAllNum > 0 && isBehind && !guide.includes(GUIDETYPE.NEWUSER)) guide.push(GUIDETYPE.NEWUSER);
  },

  /**
   * Has the player done this tutorial? Also true for players who aren't taught: while the shops are under review, or if
   * they began before there were tutorials.
   */
  hasGuide(id: GUIDETYPE): boolean {
    const isTaught = !upper.guide.isTeaching || !vq_common.config.getUms_IOS_PayOpen() || this.is011PrePlayer();
    return isTaught || this.data.guide.includes(id);
  },

  getGuideStepNew(): number {
    return this.data.guideStepN;
  },

  setGuideTypeStep(type: GUIDETYPE, step: number): void {
    if (type === GUIDETYPE.NEWUSER) this.data.guideStepN = step;
    this.saveData(2);
  },

  checkNewUserGuide(): void {
    const step = this.getGuideStepNew();
    this.setGuideTypeStep(GUIDETYPE.NEWUSER, step < 5 ? 0 : (resumeAt[step] ?? step));
    if (!this.hasGuide(GUIDETYPE.RANDOMSHOP) && this.checkIsOn007Low()) this.addGuide(GUIDETYPE.RANDOMSHOP);
  },

  is011PrePlayer(): boolean {
    return this.isOlderThan('1.1.0');
  },

  checkIsOn007Low(): boolean {
    return this.isOlderThan('0.0.7');
  },

  isNewPlayerVer1(): boolean {
    return this.isOlderThan('1.0.19');
  },

  isNewPlayerVer2(): boolean {
    return this.isOlderThan('1.1.0');
  },

  isNewPlayerVer3(): boolean {
    return this.isOlderThan('1.1.4');
  },

  checkIsOn1_2_52Low(): boolean {
    return this.isOlderThan('1.2.52');
  },

  addTeachLvChanllengeNum(id: number): void {
    this.data.teachChallengeNum[id] = this.getTeachLvNum(id) + 1;
    this.saveData(2);
  },

  getTeachLvNum(id: number): number {
    return (this.data.teachChallengeNum[id] ??= 0);
  },

  addTeachLv(id: number): void {
    if (this.getTeachLvIsSuccess(id)) return;
    this.data.teachSuccessLvs.push(id);
    this.saveData(2);
    did('lessonPassed');
  },

  getTeachLvIsSuccess(id: number): boolean {
    return this.data.teachSuccessLvs.includes(id);
  },

  teachSuccessNum(): number {
    return this.data.teachSuccessLvs.length;
  },

  /** Was the level's reward taken? */
  getTeachLvIsReward(id: number): boolean {
    return !!this.getServerData().noviceLevelRewardStateMap[id];
  },

  setRewardTeachData(map: Record<string, unknown>): void {
    this.getServerData().noviceLevelRewardStateMap = map;
  },
});
