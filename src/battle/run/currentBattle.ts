import { director } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import type { StoredBattle } from '#src/battle/core/saving';
import type { Lineup } from '#src/battle/units/records';
import { BattleTime } from './BattleTime';
import type { GameMgr } from './GameMgr';
import { topic } from './topic';

/** Seconds of battle time: longer than any skill, so that what still goes on then waits for the player. */
const LONGEST_SECONDS = 600;

/** The battle of the run. Everything about the two rows is asked of it. */
export const currentBattle = topic(['_battle', '_isInRun', 'isPreparationDue', '_makeBattle'], {
  /** Called when the code of battles has been loaded: see `upper.features.loadBattles`. */
  useBattles(make: (hub: GameMgr) => Battle): void {
    this._makeBattle = make;
  },

  hasBattles(): boolean {
    return this._makeBattle !== null;
  },

  /** Each run has a battle of its own. Between runs it is an empty one, so that callers always find one. */
  get battle(): Battle {
    if (!this._battle) {
      if (!this._makeBattle) throw new Error('the code of battles has not been loaded yet');
      this._battle = this._makeBattle(this);
    }
    return this._battle;
  },

  /** Begins a new battle and ends the one before. */
  _beginBattle(save: StoredBattle): void {
    this.leaveBattle();
    const { battle } = this;
    battle.initData(save);
    this._isInRun = true;
    director.tasks.start(new BattleTime(battle));
  },

  /**
   * Begins the endless mode, which has rules of its own. The row and what strengthens it come along, and stay as they
   * are on all floors.
   */
  beginEndless(row: Lineup): void {
    this.isPreparationDue = false;
    this._beginBattle({ ...this.battle.getSaveData(), plantLeftData: [...row] });
    this.keepRun();
    this.battle.phase = Phase.none;
  },

  leaveBattle(): void {
    this._battle?.destroy();
    this._battle = null;
    this._isInRun = false;
  },

  stopActionList(): void {
    this._battle?.stopActionList();
  },

  /**
   * Called when the player leaves or the page may close: all that was paid for in a preparation comes at once, and is
   * stored. `isEnding`: the skills that end the preparation may have begun, and are finished, too.
   */
  finishPreparation(isEnding = false): void {
    const battle = this._battle;
    if (battle?.getIsOnBeiZhan() || (isEnding && battle?.phase === Phase.none))
      battle.clock.finish(battle.clock.now + LONGEST_SECONDS);
  },

  /** Called after a fight: removes the opponent's row, and what the player's row had for the fight alone. */
  clearTempPlant(): void {
    const { left, right } = this.battle;
    right.clearTempPlant();
    right.clearAllPlant();
    right.setShopGhostAddData(0, 0);
    left.clearTempPlant();
  },

  clearAllPlant(): void {
    this.battle.right.clearAllPlant();
    this.battle.left.clearAllPlant();
  },
});
