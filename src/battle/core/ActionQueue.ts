import type { Plant } from '#src/battle/units/Plant';
import type { FoodType, SkillTime } from '#src/enums/skill';
import type { BattleClock } from './BattleClock';
import { HangGuard } from './HangGuard';
import type { Steps } from './steps';

export interface Action {
  /** What acts: the unit's own skill, named by the moment, or a food state that the unit holds. */
  skill: SkillTime | FoodType;
  skillplant: Plant;
  /** The unit that the event is about, and the event's parameter. */
  toPlant: Plant | null;
  param: unknown;
}

const PAUSE = 0.1;

/** Runs the actions of units one after the other. */
export class ActionQueue {
  /** The actions that wait while another one runs; null while none does. */
  private _actionList: Action[] | null = null;
  private readonly _guard: HangGuard;

  constructor(
    private readonly _clock: BattleClock,
    /** Called when the last action is over and none waits. */
    private readonly _onDry: () => void,
  ) {
    this._guard = new HangGuard(_clock, 'a skill never ended');
  }

  get isActionBegin(): boolean {
    return this._actionList !== null;
  }

  /** Adds an action. If the queue is idle, the action begins inside this call. */
  add(action: Action, isFront: boolean): void {
    if (!this._actionList) this._clock.run(this._runAll((this._actionList = [action])));
    else if (isFront) this._actionList.unshift(action);
    else this._actionList.push(action);
  }

  /** Drops the waiting actions without calling `_onDry`; an action that runs goes on. */
  stop(): void {
    this._actionList = null;
    this._guard.forget();
  }

  /** Ends an action that waits for what never comes, so that the others have their turn. False if none was running. */
  letGo(): boolean {
    return this._guard.letGo();
  }

  private *_runAll(waiting: Action[]): Steps {
    while (waiting === this._actionList) {
      const action = waiting.shift();
      if (!action) {
        this._actionList = null;
        this._onDry();
        return;
      }
      const { skillplant, toPlant, skill, param } = action;
      if (!skillplant.isValid) continue;
      yield this._guard.run(skillplant.launchingAllSkills(toPlant, skill, param));
      if (waiting === this._actionList) yield PAUSE;
    }
  }
}
