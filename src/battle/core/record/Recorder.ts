import type { Plant } from '#src/battle/units/Plant';
import type { Battle } from '../Battle';
import { boardsOf, infoOf } from './boards';
import type { FightAction, Turn } from './FightRecord';
import { ACTIONTYPE } from './FightServerState';
import { HitBook } from './HitBook';
import { Ledger } from './Ledger';
import { SOUL_LINK } from './playedBlows';
import { actionsOf, type Deed, Places } from './writing';

/** Has to be called when the deed that is being written down is over. */
export type Over = () => void;

/** Writes a fight down as it happens, for screens that play it back. */
export class Recorder {
  private readonly _turns: FightAction[][] = [];
  private readonly _ledger: Ledger;
  /** The deeds that are under way. Whatever changes meanwhile counts as their result. */
  private readonly _running = new Set<Over>();
  /** The blows of the last exchange, and where each unit stood in it. */
  private _blows: FightAction[] = [];
  private _places: Places;

  constructor(readonly battle: Battle) {
    this._ledger = new Ledger(battle);
    this._places = new Places(battle);
  }

  get action_list(): readonly Turn[] {
    return this._turns.filter((turn) => turn.length > 0);
  }

  /** Writes down both rows: the first and the last turn of a record. */
  boards(): void {
    this.catchUp();
    this._turns.push([boardsOf(this.battle)]);
    for (const isLeft of [true, false])
      for (const unit of this.battle.getAllPlants(isLeft)) if (unit) this._ledger.learn(unit);
  }

  /** Begins to write down what a unit does. What its `book` holds at the end came of it. */
  begin(deed: Deed): Over {
    this.catchUp(false);
    const { unit } = deed;
    const turn: FightAction[] = [];
    const places = new Places(this.battle);
    const book = new HitBook();
    const outer = unit.book;
    // A skill that sends lightning is written down as the lightning alone.
    if (outer && deed.type === ACTIONTYPE.SD_BUFF) outer.isTold = true;
    unit.book = book;
    this._turns.push(turn);
    return this._run(() => {
      unit.book = outer;
      if (book.isTold) return;
      turn.push(...actionsOf(deed, book, places));
      const touched = new Set([unit, ...(deed.plan?.targets ?? [])]);
      for (const hit of [...book.hits, ...book.summons]) touched.add(hit.unit);
      for (const one of touched) this._ledger.learn(one);
    });
  }

  private _run(write: () => void): Over {
    const over = (): void => {
      if (this._running.delete(over)) write();
    };
    this._running.add(over);
    return over;
  }

  /** Writes down that a unit came into the fight, by a deed or without one. */
  summoned(summoner: Plant, unit: Plant, index: number): void {
    const info = infoOf(unit, index);
    this._ledger.learn(unit);
    if (summoner.book) {
      summoner.book.summons.push({ unit, info });
      return;
    }
    const places = new Places(this.battle, unit);
    const at = { plantIsLeft: summoner.isLeft, plantIndex: places.of(summoner) };
    this._turns.push([{ type: ACTIONTYPE.ZHONG_ZI, ...at, toPlantIsLeft: unit.isLeft, cloneInfo: [info] }]);
  }

  /** Begins to write down an exchange of blows. Call the returned function once both blows are booked. */
  exchange(left: Plant, right: Plant): Over {
    this.catchUp(false);
    const places = new Places(this.battle);
    this._places = places;
    const blow = (unit: Plant, attacker: Plant): FightAction => {
      const struck = [unit, ...unit._shares.map((share) => share.unit)];
      const losses = struck.map((one) => this._ledger.learnBlow(one));
      const shields = struck.map((one) => one.getProtectHP());
      return {
        type: ACTIONTYPE.NORMAL_ATTACK,
        plantIsLeft: attacker.isLeft,
        plantIndex: places.of(attacker),
        toPlantIsLeft: unit.isLeft,
        toPlantIndex: struck.map((one) => places.of(one)),
        sdNum: places.spread(struck, losses),
        shieldNum: shields.some((shield) => shield !== 0) ? places.spread(struck, shields) : undefined,
        critical: unit._currentAttCritical || undefined,
        subType: struck.length > 1 ? SOUL_LINK : undefined,
      };
    };
    return this._run(() => {
      this._blows = [blow(right, left), blow(left, right)];
      this._turns.push(this._blows);
    });
  }

  /** A playback doesn't get this gain from the deed that is under way, so it is written down separately. */
  leaveOut(unit: Plant, hp: number, att: number): void {
    this._ledger.leaveOut(unit, hp, att);
  }

  /** Writes down that the unit's shell has caught a blow, and breaks. */
  breakShell(unit: Plant): void {
    const plantIndex = this._places.of(unit);
    this._blows.push({ type: ACTIONTYPE.LOSE_SHELL, plantIsLeft: unit.isLeft, plantIndex });
    this._ledger.forgetShell(unit);
  }

  /** Writes down what has changed without a deed. `isQuiet` when nobody acts. */
  catchUp(isQuiet = true): void {
    // A deed that has failed never calls its `Over`.
    if (isQuiet) for (const over of this._running) over();
    if (this._running.size > 0) return;
    const missing = this._ledger.missing();
    if (missing.length === 0) return;
    // Nothing of a turn is played after the loss of a poison.
    const [cures, others] = [true, false].map((isCure) =>
      missing.filter(({ type }) => (type === ACTIONTYPE.LOSE_ZHONGDU) === isCure),
    ) as [FightAction[], FightAction[]];
    if (this._turns.at(-1) === this._blows) this._blows.push(...others);
    else this._turns.push(others);
    this._turns.push(...cures.map((cure) => [cure]));
  }
}
