import { guarded, reportError } from '#engine';
import { SkillTime } from '#src/enums/skill';
import type { Battle } from './Battle';
import type { BattleEvent, EventPlaces } from './events';
import { HangGuard } from './HangGuard';
import type { Steps, Wait } from './steps';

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

const PAUSE = 0.01;

/** Handles events one at a time, each with all the skills that it sets off. */
export class SenceSkillMgr {
  readonly handlers: EventHandlers = {};
  /** The events that wait while another one is handled; null while none is. */
  private _actionList: Entry[] | null = null;
  private _SkillActionOverCbs: (() => void)[] = [];
  /** Called once when the units have no actions left. */
  private _whenDry: (() => void) | null = null;
  private readonly _guard: HangGuard;

  constructor(private readonly _battle: Battle) {
    this._guard = new HangGuard(_battle.clock, 'an answer to a battle event never ended');
  }

  get isBeginAction(): boolean {
    return this._actionList !== null;
  }

  disPatchSkillEvent(eventData: BattleEvent, isLeftPlant: boolean, data?: EventPlaces): void {
    if (this._battle.isSilent) {
      eventData.actionOverCb?.();
      return;
    }
    if (this._merge(eventData, isLeftPlant)) return;
    const entry = { eventData, isLeftPlant, data };
    if (this._actionList) this._actionList.push(entry);
    else this._battle.clock.run(this._beginLuncherSkill((this._actionList = [entry])));
  }

  /** Drops all events without calling anybody back. An answer that has begun goes on, but no other one follows. */
  clear(): void {
    this._actionList = null;
    this._SkillActionOverCbs = [];
    this._whenDry = null;
    this._guard.forget();
  }

  /** The units have no actions left. */
  onActionsOver(): void {
    const goOn = this._whenDry;
    this._whenDry = null;
    goOn?.();
  }

  /** Ends an answer that waits for what never comes, so that the others have their turn. False if none was running. */
  letGo(): boolean {
    return this._guard.letGo();
  }

  /** Adds the event to a waiting one of its kind, for kinds that can be added up. True if that was possible. */
  private _merge(event: BattleEvent, isLeft: boolean): boolean {
    if (!event.plant) return false;
    for (const { eventData: waiting, isLeftPlant } of this._actionList ?? []) {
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

  /** Handles one event after the other until none waits. Events with `isAendToTop` come first. */
  private *_beginLuncherSkill(list: Entry[]): Steps {
    while (list === this._actionList) {
      const front = list.findIndex(({ eventData }) => eventData.isAendToTop);
      const [entry] = list.splice(Math.max(0, front), 1);
      if (!entry) this._end();
      else if (this._battle.isPlayingBack()) this._noteDeath(entry);
      else yield* this._luncherAllSkill(entry, list);
    }
  }

  /** Each handler answers the event in its turn. Most have nothing to do; one that has is waited for. */
  private *_luncherAllSkill(entry: Entry, list: Entry[]): Steps {
    for (const name of ORDER) {
      if (this._battle.isPlayingBack()) break;
      const answer = name === 'plantSkill' ? this._lunchePlantSkill(entry) : this._ask(name, entry);
      if (answer && list === this._actionList) yield answer;
      if (list !== this._actionList) return;
    }
    yield PAUSE;
  }

  /** In a fight that a server has computed, events only tell who died. */
  private _noteDeath({ eventData: event }: Entry): void {
    if (!event.plant || (event.eventTime !== SkillTime.SelfDie && event.eventTime !== SkillTime.TeamOneDie)) return;
    const killer = event.param && 'plantType' in event.param ? event.param : null;
    this._battle.world.tell('diedInPlayback', event.plant, event.eventTime, killer);
  }

  /** Asks a handler to answer the event. If it throws, the next handler has its turn. */
  private _ask(name: keyof EventHandlers, { eventData, isLeftPlant, data }: Entry): Wait | null {
    try {
      const steps = this.handlers[name]?.(eventData, isLeftPlant, data);
      return steps ? this._guard.run(steps) : null;
    } catch (error) {
      reportError(error, `battle event ${SkillTime[eventData.eventTime]}`);
      return null;
    }
  }

  private _lunchePlantSkill({ eventData, isLeftPlant, data }: Entry): Wait | null {
    const battle = this._battle;
    battle.world.tell('event', eventData, isLeftPlant);
    const { actionOverCb, eventTime } = eventData;
    if (!battle.getIsOnFight()) this._SkillActionOverCbs.push(() => battle.world.tell('eventOver', eventTime, data));
    if (actionOverCb) this._SkillActionOverCbs.push(actionOverCb);
    const sides = eventData.isAllMgr ? [battle.left, battle.right] : [battle.side(isLeftPlant)];
    for (const side of sides) guarded('units at a battle event', () => side.PlantEvent(eventData));
    if (!battle.isActionBegin()) return null;
    return (resume) => {
      this._whenDry = resume;
    };
  }

  /** Calls all who wait for the end of the events, in order. An event that one of them raises begins at once. */
  private _end(): void {
    const over = this._SkillActionOverCbs;
    this._SkillActionOverCbs = [];
    this._actionList = null;
    for (const done of over) guarded('the end of a battle event', done);
    if (this._battle.getIsOnBeiZhan()) this._battle.world.run.keepRun();
  }
}
