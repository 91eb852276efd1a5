import { reportError } from '#engine';
import type { Plant } from '#src/battle/units/Plant';
import type { FoodType, SkillTime } from '#src/enums/skill';
import type { BattleClock } from './BattleClock';
import type { Stop } from './steps';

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
  private _actionList: Action[] = [];
  private _isActionBegin = false;
  private _stop: Stop | null = null;
  /** Raised by each `stop`, so that the end of an action begun earlier is ignored. */
  private _run = 0;

  constructor(
    private readonly _clock: BattleClock,
    /** Called when the last action is over and none waits. */
    private readonly _onDry: () => void,
  ) {}

  get isActionBegin(): boolean {
    return this._isActionBegin;
  }

  /** Adds an action. If the queue is idle, the action begins inside this call. */
  add(action: Action, isFront: boolean): void {
    if (isFront) this._actionList.unshift(action);
    else this._actionList.push(action);
    if (this._isActionBegin) return;
    this._isActionBegin = true;
    this._beginAction();
  }

  /** Drops the waiting actions without calling `_onDry`; an action that runs goes on. */
  stop(): void {
    this._actionList = [];
    this._isActionBegin = false;
    this._stop = null;
    this._run++;
  }

  /** Ends an action that waits for what never comes, so that the others have their turn. False if none was running. */
  letGo(): boolean {
    if (!this._stop) return false;
    reportError(new Error('a skill never ended'), 'battle');
    this._stop();
    this._stop = null;
    this._goOn();
    return true;
  }

  private _beginAction(): void {
    let action = this._actionList.shift();
    while (action && !action.skillplant.isValid) action = this._actionList.shift();
    if (!action) {
      this._isActionBegin = false;
      this._onDry();
      return;
    }
    const run = this._run;
    const { skillplant, toPlant, skill, param } = action;
    let isOver = false;
    const stop = this._clock.run(skillplant.launchingAllSkills(toPlant, skill, param), () => {
      isOver = true;
      if (run === this._run) this._goOn();
    });
    if (!isOver && run === this._run) this._stop = stop;
  }

  private _goOn(): void {
    this._stop = null;
    const run = this._run;
    this._clock.after(PAUSE, () => {
      if (run === this._run) this._beginAction();
    });
  }
}
