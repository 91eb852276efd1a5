import { reportError } from '#engine';
import type { BattleEvent, SkillCall } from '#src/battle/core/events';
import { FOOD_MOMENTS } from '#src/battle/core/moments';
import type { Steps } from '#src/battle/core/steps';
import { FoodSkillTime, type FoodType, SkillTime } from '#src/enums/skill';
import type { Plant } from './Plant';
import type { FoodState } from './records';
import { topic } from './topic';

/** From an event to the running skill. */
export const skills = topic({
  getSkillTime(): SkillTime[] {
    return this.skillTime;
  },

  /** Dead units only act at their own death and at a team-mate's. */
  _isAvailableSkill(moment: SkillTime): boolean {
    return (
      this.skillTime.includes(moment) &&
      (!this.isDie || moment === SkillTime.SelfDie || moment === SkillTime.TeamOneDie)
    );
  },

  /** What the unit has to do at this moment goes into the queue. True when there is anything. */
  hear(moment: SkillTime, event: BattleEvent): boolean {
    const { plant = null, param = null, isAendToTop = false } = event;
    const isOwnDeath = moment === SkillTime.SelfDie;
    const isAsked = isOwnDeath && !!param && typeof param === 'object' && 'isFromConvallaria' in param;
    const foodMoment = isAsked ? undefined : FOOD_MOMENTS[moment];
    const foods = foodMoment === undefined ? [] : this._getFoodData(foodMoment);
    const hasSkill = this._isAvailableSkill(moment);
    if (hasSkill) this.battle.addToActionList(moment, this, plant, param, isAendToTop);
    // The numbers of food states lie above those of the moments, so the unit's own skill comes first.
    for (const { foodState } of foods.sort((a, b) => a.foodState - b.foodState))
      this.battle.addToActionList(foodState, this, plant, param);
    return hasSkill || foods.length > 0;
  },

  /** Of the run first, then of this fight. */
  _getFoodData(moment: FoodSkillTime): FoodState[] {
    if (this.isDie && moment !== FoodSkillTime.PlantDie) return [];
    return [...this.eatFoodData, ...this._tmpBuffData].filter(({ foodSkillTime }) => foodSkillTime === moment);
  },

  /** Runs one entry of the queue: what the unit has eaten, or its own skill. */
  *launchingAllSkills(trigger: Plant | null, entry: SkillTime | FoodType, param: unknown): Steps {
    const food = this.getFoodData(entry as FoodType);
    if (food) {
      yield* this.launchingFoodSkill(food, param);
      return;
    }
    const moment = entry as SkillTime;
    const hasSparks = moment === SkillTime.SelfDie && this._sdNum > 0 && this.isDie;
    // A charge lets a unit without a death skill of its own hear of its death.
    const isOnlySparks = hasSparks && this.skillTime.filter((time) => time === moment).length === 1;
    if (!isOnlySparks) {
      if (this.getUnfreeState() || this.isHaveSilence()) return;
      try {
        yield* this.launchingSkills({ trigger, skillTime: moment, param, repeatIdx: 0 } as SkillCall);
      } catch (error) {
        reportError(error, `skill of ${this.name}`);
      }
    }
    if (hasSparks) yield* this.lunchingSDSkill();
  },

  /** For as long as somebody else's attack lasts. */
  addToAttOverCb(run: () => void): void {
    this._attOverCb.push(run);
  },
  doAttOverCb(): void {
    const runs = this._attOverCb;
    this._attOverCb = [];
    for (const run of runs) run();
  },

  /** A school's skill has strengthened these units. */
  onPlantCategoriesAdd(
    gain: { hp: number; att: number },
    source: Plant,
    isSwallowed: boolean,
    units: readonly Plant[],
  ): void {
    this.battle.world.tell('categoriesAdd', (gain.hp + gain.att) * units.length, source, isSwallowed);
    this.battle.PlantEvent(
      {
        eventTime: SkillTime.PlantCategoriesAdd,
        plant: source,
        param: { addDatas: [{ ...gain }], addPlantArr: [units] },
      },
      this.isLeft,
    );
  },

  get beizhanSkillCount(): number {
    return this._beizhanSkillCount;
  },
  set beizhanSkillCount(count: number) {
    this._beizhanSkillCount = count;
    this.battle.stage.refresh(this);
  },
});
