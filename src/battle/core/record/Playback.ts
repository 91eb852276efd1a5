import { shareOf } from '#src/battle/units/fighting';
import type { Plant } from '#src/battle/units/Plant';
import type { Battle } from '../Battle';
import { Fight } from '../Fight';
import { HangGuard } from '../HangGuard';
import type { Steps } from '../steps';
import { fixCurrentActionTurn, type Turn } from './FightRecord';
import type { HitNumbers } from './HitBook';
import { _playOneAction } from './playing';
import { FRAME } from './Step';

export interface PlaybackOptions {
  /** False where the viewer has the right seat. Their row is shown on the left all the same. */
  isViewerLeft?: boolean;
}

/** Plays a fight that a server has computed. `result` stays null where the rows don't decide it. */
export class Playback extends Fight {
  /** Set when time is up: no further action begins, and the playback is over. */
  isGameOver = false;
  /** The turn that is being played; -1 for none. */
  _doingIndex = -1;
  private _isPlayAttEff = false;
  private readonly _guard = new HangGuard(this.battle.clock, 'an action of a computed fight never ended');

  constructor(
    battle: Battle,
    readonly turns: readonly Turn[],
    readonly options: PlaybackOptions = {},
  ) {
    super(battle);
  }

  /** Plays from the beginning, also after a stop. */
  override start(done: Parameters<Fight['start']>[0]): void {
    this.stop();
    this.result = null;
    this.isGameOver = false;
    this.battle.options.isFromServer = true;
    this.battle.playback = this;
    super.start(done);
  }

  override stop(): void {
    super.stop();
    this._doingIndex = -1;
    this._guard.forget();
    this.battle.playback = null;
  }

  /** Ends an action that waits for what never comes; the fight goes on without it. */
  letGo(): boolean {
    return this._guard.letGo();
  }

  protected override *play(): Steps {
    const { turns } = this;
    // The last turn only holds the boards at the end.
    for (let index = 0; index < turns.length - 1 && !this.isGameOver; index++) {
      this._doingIndex = index;
      this._isPlayAttEff = false;
      yield this._guard.run(this.playTurn(turns[index]!));
      yield this.battle.closeUpBoth();
      yield 0.1;
    }
    this._doingIndex = -1;
    if (!this.isGameOver && this.checkIsOver()) yield* this.celebrate();
  }

  protected *playTurn(given: Turn): Steps {
    const turn = this.options.isViewerLeft === false ? fixCurrentActionTurn(given) : given;
    for (let index = 0; index < turn.length && !this.isGameOver; ) {
      if (index > 0) yield FRAME;
      // An action that fails ends its turn.
      let next = turn.length;
      yield this._guard.run(_playOneAction(this, turn, index), (goesOnAt = next) => {
        next = goesOnAt;
      });
      index = next;
    }
  }

  *takeBlow(struck: Plant, attacker: Plant): Steps {
    yield* this._blow(struck, attacker, 0);
  }
  /** Deals the part of a blow that a soul link passes on to this unit. */
  *takeShare(unit: Plant, attacker: Plant, { hp, shield }: HitNumbers): Steps {
    unit._protectHP = shield;
    unit.addTempData(hp, 0);
    yield* this.attackOver(unit, attacker, shareOf(0 - hp), 0, true);
  }

  /** Shows one collision for each turn, however many blows it has. */
  protected override collide(unit: Plant, attacker: Plant): void {
    if (!this._isPlayAttEff) this.showCollision(unit, attacker);
    this._isPlayAttEff = true;
  }

  /** Both rows are built and drop into their places. Subclasses add here what else is shown before the fight begins. */
  *opening(): Steps {
    yield* this.land();
    yield 1;
  }
}
