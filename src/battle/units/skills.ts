import { reportError } from '#engine';
import { askerOf, type BattleEvent, type SkillCall } from '#src/battle/core/events';
import { FOOD_MOMENTS } from '#src/battle/core/moments';
import type { Steps } from '#src/battle/core/steps';
import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import type { Plant } from './Plant';
import type { FoodState, Stats } from './records';
import { TempSputteringType } from './status';
import { topic } from './topic';

/** How an event makes a unit's skill run. */
export const skills = topic({
  getSkillTime(): SkillTime[] {
    return this.skillTime;
  },

  /** Whether the unit's skill acts at this moment. Dead units only act at their own death and at a team-mate's. */
  _isAvailableSkill(moment: SkillTime): boolean {
    return (
      this.skillTime.includes(moment) &&
      (!this.isDie || moment === SkillTime.SelfDie || moment === SkillTime.TeamOneDie)
    );
  },

  /** Puts what the unit has to do at this moment into the queue of actions. */
  hear(moment: SkillTime, event: BattleEvent): void {
    const { plant = null, param = null, isAendToTop = false } = event;
    if (moment === SkillTime.Buy && this.plantSound) this.battle.stage.sound(this.plantSound);
    if (this._isAvailableSkill(moment)) this.battle.addToActionList(moment, this, plant, param, isAendToTop);
    const foodMoment = FOOD_MOMENTS[moment];
    if (foodMoment === undefined || askerOf(param)) return;
    // Skill and foods act in the order of their numbers. Those of foods are higher, so the unit's own skill comes
    // first.
    const foods = this._getFoodData(foodMoment).sort((a, b) => a.foodState - b.foodState);
    for (const { foodState } of foods) this.battle.addToActionList(foodState, this, plant, param);
  },

  /** The food states that act at this moment: those for the run first, then those for this fight. */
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

  /** Calls `run` once the unit's own attack is over. */
  addToAttOverCb(run: () => void): void {
    this._attOverCb.push(run);
  },
  /** Gives the unit more attack for the blow that it is about to strike. */
  lendAtt(att: number): void {
    const add = (change: number): void => {
      this._lentAtt += change;
      this.addTempData(0, change);
    };
    add(att);
    this.addToAttOverCb(() => add(-att));
  },
  /**
   * Gives the blow that the unit is about to strike a splash on the enemy behind. Fight records have actions of their
   * own for it.
   */
  lendSplash(percent: number): void {
    if (this.battle.isPlayingBack()) return;
    const splash = { time: 1, attOff: [percent], attNum: 1, maxAtt: -1 };
    this.addSputteringBuff(TempSputteringType.plant, splash, BuffType.Temp);
    this.addToAttOverCb(() => this.useUpFood(FoodType.xiguazi));
  },
  doAttOverCb(): void {
    const runs = this._attOverCb;
    if (runs.length === 0) return;
    this._attOverCb = [];
    for (const run of runs) run();
  },

  /** Tells its row that it was hurt. */
  emitHunt(damage: number): void {
    this.battle.PlantEvent(
      { eventTime: SkillTime.SelfHunt, plant: this, isAendToTop: true, param: damage },
      this.isLeft,
    );
  },

  /** Called when a school's skill has strengthened these units. */
  onPlantCategoriesAdd({ hp, att }: Stats, source: Plant, isSwallowed: boolean, units: readonly Plant[]): void {
    this.battle.world.tell('categoriesAdd', (hp + att) * units.length, source, isSwallowed);
    this.battle.PlantEvent(
      {
        eventTime: SkillTime.PlantCategoriesAdd,
        plant: source,
        param: { addDatas: [{ hp, att }], addPlantArr: [units] },
      },
      this.isLeft,
    );
  },

  /** Counts uses of the skill for all units of its kind in the row: they share how often they may act in a fight. */
  countForKind(times: number): void {
    const kind = this.getCopyActionType();
    for (const unit of this.battle.getAllPlants(this.isLeft))
      if (unit?.getCopyActionType() === kind) unit._skillTimes += times;
  },

  /** How often its skill has fired in this preparation. */
  get beizhanSkillCount(): number {
    return this._beizhanSkillCount;
  },
  set beizhanSkillCount(count: number) {
    this._beizhanSkillCount = count;
    this.battle.stage.refresh(this);
  },
  /** Counts one use more; false when none is left in this preparation. */
  takeUse(): boolean {
    const most = this.getBeizhanMaxSkillCount();
    if (most > 0 && this._beizhanSkillCount >= most) return false;
    this.beizhanSkillCount++;
    return true;
  },
});
