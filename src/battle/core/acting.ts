import type { Plant } from '#src/battle/units/Plant';
import type { FoodType, SkillTime } from '#src/enums/skill';
import type { BattleEvent, EventPlaces } from './events';
import type { Wait } from './steps';
import { topic } from './topic';

/** Events, and the actions that answer them. */
export const acting = topic({
  /** The only way to raise an event. */
  PlantEvent(event: BattleEvent, isLeft = true, places?: EventPlaces): void {
    if (this.isValid) this.events.disPatchSkillEvent(event, isLeft, places);
  },

  /** Waits until the event and all that it sets off is over. Doesn't wait while a fight is played back. */
  told(event: BattleEvent, isLeft = true, places?: EventPlaces): Wait {
    return (resume) => {
      const isPlayed = this.isPlayingBack();
      this.PlantEvent({ ...event, actionOverCb: isPlayed ? null : resume }, isLeft, places);
      if (isPlayed) resume();
    };
  },

  addToActionList(
    skill: SkillTime | FoodType,
    skillplant: Plant,
    toPlant: Plant | null,
    param: unknown,
    isFront = false,
  ): void {
    this.actions.add({ skill, skillplant, toPlant, param }, isFront);
  },

  isActionBegin(): boolean {
    return this.actions.isActionBegin;
  },

  /** Whether no unit acts, grows or is given something, so that the row can be stored as it stands. */
  get isAtRest(): boolean {
    const isActing = this.events.isBeginAction || this.actions.isActionBegin;
    return !isActing && !this.checkPlantIsLevelUp() && this.left._gifts.size === 0;
  },

  /** Drops waiting actions and events without calling anybody back; an action that runs goes on. */
  stopActionList(): void {
    this.actions.stop();
    this.events.clear();
    // One of them may wait for an event that never ends now.
    this.left._gifts.clear();
  },
});
