import { reportError } from '#engine';
import type { Plant } from '#src/battle/units/Plant';
import type { FoodType, SkillTime } from '#src/enums/skill';
import type { BattleClock } from './BattleClock';
import type { Stop } from './steps';

export interface Action {
  /** A moment of the unit's own skill, or a food state that it holds. */
  skill: SkillTime | FoodType;
  skillplant: Plant;
  /** The event's unit and payload. */
  toPlant: Plant | null;
  param: unknown;
}

const PAUSE = 0.1;

/** What units do, one after the other. */
export class ActionQueue {
  private _actionList: Action[] = [];
  private _isActionBegin = false;
  private _stop: Stop | null = null;
  /** Tells the end of an action that was begun before the queue was stopped. */
  private _run = 0;

  constructor(
    private readonly _clock: BattleClock,
    /** The queue has run dry. */
    private readonly _onDry: () => void,
  ) {}

  get isActionBegin(): boolean {
    return this._isActionBegin;
  }

  /** An idle queue begins inside this call. */
  add(action: Action, isFront: boolean): void {
    if (isFront) this._actionList.unshift(action);
    else this._actionList.push(action);
    if (this._isActionBegin) return;
    this._isActionBegin = true;
    this._beginAction();
  }

  /** What waits is dropped and calls nobody back; what runs goes on. */
  stop(): void {
    this._actionList = [];
    this._isActionBegin = false;
    this._stop = null;
    this._run++;
  }

  /** An action waits for what never comes: it ends here, so that the others have their turn. True when there was one. */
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
