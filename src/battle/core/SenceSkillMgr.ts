import { guarded, reportError } from '#engine';
import { SkillTime } from '#src/enums/skill';
import type { Battle } from './Battle';
import type { BattleEvent, EventPlaces } from './events';
import type { Steps, Stop } from './steps';

/** Returns the steps that answer an event, or null if there is nothing to do. */
export type EventHandler = (event: BattleEvent, isLeft: boolean, places?: EventPlaces) => Steps<unknown> | null;

/** The handlers answer an event in this order. The units' own skills come after `trammels` and before `rune`. */
export interface EventHandlers {
  /** The talent that a player has brought into a match. */
  battleTalent?: EventHandler;
  trammels?: EventHandler;
  rune?: EventHandler;
  towerHelpPlant?: EventHandler;
  plantTalent?: EventHandler;
  lastTalent?: EventHandler;
}

const ORDER = [
  'battleTalent',
  'trammels',
  'plantSkill',
  'rune',
  'towerHelpPlant',
  'plantTalent',
  'lastTalent',
] as const;

interface Entry {
  eventData: BattleEvent;
  isLeftPlant: boolean;
  data?: EventPlaces;
}

/** Work that has begun. It calls `goOn` when it is over. */
type Pending = (goOn: () => void) => void;

const PAUSE = 0.01;

/** Handles events one at a time, each with all the skills that it sets off. */
export class SenceSkillMgr {
  readonly handlers: EventHandlers = {};
  private _actionList: Entry[] = [];
  private _isBeginAction = false;
  private _SkillActionOverCbs: (() => void)[] = [];
  /** Goes on with the event when the units have done what it asked for. */
  private _whenDry: (() => void) | null = null;
  /** Raised by `clear`, so that work begun earlier no longer moves the events on. */
  private _run = 0;
  private _stop: Stop | null = null;

  constructor(private readonly _battle: Battle) {}

  get isBeginAction(): boolean {
    return this._isBeginAction;
  }

  disPatchSkillEvent(eventData: BattleEvent, isLeftPlant: boolean, data?: EventPlaces): void {
    if (this._battle.isSilent) {
      eventData.actionOverCb?.();
      return;
    }
    if (this._merge(eventData, isLeftPlant)) return;
    this._actionList.push({ eventData, isLeftPlant, data });
    if (this._isBeginAction) return;
    this._isBeginAction = true;
    this._beginLuncherSkill();
  }

  clear(): void {
    this._run++;
    this._isBeginAction = false;
    this._actionList = [];
    this._SkillActionOverCbs = [];
    this._whenDry = null;
    this._stop = null;
  }

  /** Called when the units have no actions left. */
  onActionsOver(): void {
    const goOn = this._whenDry;
    this._whenDry = null;
    goOn?.();
  }

  /** Adds the event to a waiting one of its kind, for kinds that can be added up. True if that was possible. */
  private _merge(event: BattleEvent, isLeft: boolean): boolean {
    if (!event.plant) return false;
    for (const { eventData: waiting, isLeftPlant } of this._actionList) {
      if (waiting.eventTime !== event.eventTime || waiting.plant !== event.plant || isLeftPlant !== isLeft) continue;
      if (waiting.eventTime === SkillTime.SkillHurt && event.eventTime === SkillTime.SkillHurt) {
        if (waiting.param.isPlantSkill !== event.param.isPlantSkill) continue;
        waiting.param.skillAttackTimes += event.param.skillAttackTimes;
        return true;
      }
      if (waiting.eventTime === SkillTime.TeamMateDiaoLin && event.eventTime === SkillTime.TeamMateDiaoLin) {
        waiting.param.count += event.param.count;
        return true;
      }
      if (waiting.eventTime === SkillTime.PlantCategoriesAdd && event.eventTime === SkillTime.PlantCategoriesAdd) {
        waiting.param.addDatas.push(...event.param.addDatas);
        waiting.param.addPlantArr.push(...event.param.addPlantArr);
        return true;
      }
      return false;
    }
    return false;
  }

  private _beginLuncherSkill(): void {
    const list = this._actionList;
    const front = list.findIndex(({ eventData }) => eventData.isAendToTop);
    const [entry] = list.splice(Math.max(0, front), 1);
    if (!entry) {
      this._end();
      return;
    }
    if (this._battle.isPlayingBack()) {
      this._noteDeath(entry);
      this._beginLuncherSkill();
      return;
    }
    this._luncherAllSkill(entry, 0);
  }

  private _goOn(): void {
    this._stop = null;
    const run = this._run;
    this._battle.clock.after(PAUSE, () => {
      if (run === this._run) this._beginLuncherSkill();
    });
  }

  /** Ends a handler that waits for what never comes, and goes on to the next event. False if none was running. */
  letGo(): boolean {
    if (!this._stop) return false;
    reportError(new Error('an answer to a battle event never ended'), 'battle');
    this._stop();
    this._goOn();
    return true;
  }

  /** In a fight that a server has computed, events only tell who died. */
  private _noteDeath({ eventData: event }: Entry): void {
    if (!event.plant || (event.eventTime !== SkillTime.SelfDie && event.eventTime !== SkillTime.TeamOneDie)) return;
    const killer = event.param && 'plantType' in event.param ? event.param : null;
    this._battle.world.tell('diedInPlayback', event.plant, event.eventTime, killer);
  }

  /** Each handler answers in its turn. Most have nothing to do; one that has is waited for. */
  private _luncherAllSkill(entry: Entry, from: number): void {
    const battle = this._battle;
    const run = this._run;
    for (let i = from; i < ORDER.length && !battle.isPlayingBack(); i++) {
      const name = ORDER[i]!;
      const pending = name === 'plantSkill' ? this._lunchePlantSkill(entry) : this._ask(name, entry);
      if (run !== this._run) return;
      if (!pending) continue;
      this._waitFor(pending, entry, i + 1);
      return;
    }
    this._goOn();
  }

  private _waitFor(pending: Pending, entry: Entry, next: number): void {
    const run = this._run;
    pending(() => {
      if (run === this._run) this._luncherAllSkill(entry, next);
    });
  }

  /** Asks a handler to answer the event. If it throws, the next handler has its turn. */
  private _ask(name: keyof EventHandlers, { eventData, isLeftPlant, data }: Entry): Pending | null {
    let steps: Steps<unknown> | null | undefined;
    try {
      steps = this.handlers[name]?.(eventData, isLeftPlant, data);
    } catch (error) {
      reportError(error, `battle event ${SkillTime[eventData.eventTime]}`);
    }
    if (!steps) return null;
    return (goOn) => {
      const run = this._run;
      let isOver = false;
      const stop = this._battle.clock.run(steps, () => {
        isOver = true;
        if (run === this._run) this._stop = null;
        goOn();
      });
      if (!isOver && run === this._run) this._stop = stop;
    };
  }

  private _lunchePlantSkill({ eventData, isLeftPlant, data }: Entry): Pending | null {
    const battle = this._battle;
    battle.world.tell('event', eventData, isLeftPlant);
    const { actionOverCb, eventTime } = eventData;
    if (!battle.getIsOnFight()) this._SkillActionOverCbs.push(() => battle.world.tell('eventOver', eventTime, data));
    if (actionOverCb) this._SkillActionOverCbs.push(actionOverCb);
    const sides = eventData.isAllMgr ? [battle.left, battle.right] : [battle.side(isLeftPlant)];
    for (const side of sides) guarded('units at a battle event', () => side.PlantEvent(eventData));
    if (!battle.isActionBegin()) return null;
    return (goOn) => {
      this._whenDry = goOn;
    };
  }

  /** Calls all who wait for the end of the events, in order. An event that one of them raises begins at once. */
  private _end(): void {
    const over = this._SkillActionOverCbs;
    this._SkillActionOverCbs = [];
    this._isBeginAction = false;
    for (const done of over) guarded('the end of a battle event', done);
    if (this._battle.getIsOnBeiZhan()) this._battle.world.run.keepRun();
  }
}
