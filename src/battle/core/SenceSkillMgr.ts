import { guarded, reportError } from '#engine';
import { SkillTime } from '#src/enums/skill';
import type { Battle } from './Battle';
import type { BattleEvent, EventPlaces } from './events';
import type { Steps, Stop } from './steps';

/** Answers an event in its turn; null for nothing to do. */
export type EventHandler = (event: BattleEvent, isLeft: boolean, places?: EventPlaces) => Steps<unknown> | null;

/** In the order in which they answer an event; the units' own skills come between the synergies and the runes. */
export interface EventHandlers {
  /** Of the 1v1 arena. */
  battleTalent?: EventHandler;
  trammels?: EventHandler;
  rune?: EventHandler;
  towerHelpPlant?: EventHandler;
  plantTalent?: EventHandler;
}

const BEFORE_UNITS = ['battleTalent', 'trammels'] as const;
const AFTER_UNITS = ['rune', 'towerHelpPlant', 'plantTalent'] as const;

interface Entry {
  eventData: BattleEvent;
  isLeftPlant: boolean;
  data?: EventPlaces;
}

const PAUSE = 0.01;

/** Events, one at a time, each with all that its skills set off. */
export class SenceSkillMgr {
  readonly handlers: EventHandlers = {};
  private _actionList: Entry[] = [];
  private _isBeginAction = false;
  private _SkillActionOverCbs: (() => void)[] = [];
  /** Goes on with the event when the units have done what it asked for. */
  private _whenDry: (() => void) | null = null;
  /** Tells work that was begun before the events were cleared. */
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

  /** The units' actions have run dry. */
  onActionsOver(): void {
    const goOn = this._whenDry;
    this._whenDry = null;
    goOn?.();
  }

  /** Some events that wait take up later ones of their kind. */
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
    const run = this._run;
    let isOver = false;
    const stop = this._battle.clock.run(this._luncherAllSkill(entry), () => {
      isOver = true;
      if (run === this._run) this._goOn();
    });
    if (!isOver && run === this._run) this._stop = stop;
  }

  private _goOn(): void {
    this._stop = null;
    const run = this._run;
    this._battle.clock.after(PAUSE, () => {
      if (run === this._run) this._beginLuncherSkill();
    });
  }

  /** A handler waits for what never comes: the next event has its turn. True when there was one. */
  letGo(): boolean {
    if (!this._stop || this._whenDry) return false;
    reportError(new Error('an answer to a battle event never ended'), 'battle');
    this._stop();
    this._goOn();
    return true;
  }

  /** In a fight that a server has computed, events only tell who died. */
  private _noteDeath({ eventData: { eventTime, plant } }: Entry): void {
    if (plant && (eventTime === SkillTime.SelfDie || eventTime === SkillTime.TeamOneDie))
      this._battle.world.tell('diedInPlayback', plant, eventTime);
  }

  private *_luncherAllSkill(entry: Entry): Steps {
    const run = this._run;
    // Cleared meanwhile, or a computed fight has begun.
    const isCut = () => run !== this._run || this._battle.isPlayingBack();
    for (const name of BEFORE_UNITS) {
      const handler = this.handlers[name];
      if (handler) yield* this._answer(handler, entry);
      if (isCut()) return;
    }
    yield* this._lunchePlantSkill(entry);
    for (const name of AFTER_UNITS) {
      if (isCut()) return;
      const handler = this.handlers[name];
      if (handler) yield* this._answer(handler, entry);
    }
  }

  /** A handler that fails has had its turn. */
  private *_answer(handler: EventHandler, { eventData, isLeftPlant, data }: Entry): Steps {
    try {
      const steps = handler(eventData, isLeftPlant, data);
      if (steps) yield* steps;
    } catch (error) {
      reportError(error, `battle event ${SkillTime[eventData.eventTime]}`);
    }
  }

  private *_lunchePlantSkill({ eventData, isLeftPlant, data }: Entry): Steps {
    const battle = this._battle;
    battle.world.tell('event', eventData, isLeftPlant);
    const { actionOverCb, eventTime } = eventData;
    const isInFight = battle.getIsOnFight();
    this._SkillActionOverCbs.push(() => {
      if (!isInFight) battle.world.tell('eventOver', eventTime, data);
      actionOverCb?.();
    });
    const sides = eventData.isAllMgr ? [battle.left, battle.right] : [battle.side(isLeftPlant)];
    for (const side of sides) guarded('units at a battle event', () => side.PlantEvent(eventData));
    if (battle.isActionBegin())
      yield (resume) => {
        this._whenDry = resume;
      };
  }

  /** Whoever waits hears of it now, in order; an event that one of them raises begins at once. */
  private _end(): void {
    const over = this._SkillActionOverCbs;
    this._SkillActionOverCbs = [];
    this._isBeginAction = false;
    for (const done of over) guarded('the end of a battle event', done);
    if (this._battle.getIsOnBeiZhan()) this._battle.world.run.save(true);
  }
}
