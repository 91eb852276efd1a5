import type { Plant } from '#src/battle/units/Plant';
import type { Lineup } from '#src/battle/units/records';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { gg } from '#src/framework/gg';
import type { GivenRow } from '#src/network/messages/rooms';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { giveBonuses } from '../run/bonuses';
import { GamePlay } from './GamePlay';

/** What a server keeps of its player between two fights. */
export interface KeptByServer {
  /** Counts from 1. */
  round: number;
  row: GivenRow;
  /** Null where the server leaves it to the table of the rounds. */
  sunshine: number | null;
  /** What the player's units have given to the ghosts of the shop. */
  bonuses?: RoundBonuses | null;
  /** Whether the skills that begin this preparation have run; undefined if only the stored run knows. */
  hasBegun?: boolean | null;
}

/** The preparation in matches between players. A server keeps row, sunshine and rounds, but not the shop. */
export abstract class GamePlay_Server extends GamePlay {
  static override readonly className: string = 'GamePlay_Server';

  /** Whether the row already has what the beginning of its preparation brings. */
  private _hasBegun = false;
  /** The round whose goods lie in the shop. */
  private _stocked = -1;

  override updateWatchPreState(): void {}
  /** In matches players have only what the server gives them, so no help is offered. */
  override showenoughView(): void {}

  override loadGame(): void {
    const { playing } = gg.gameMgr.isPlaying();
    super.loadGame();
    // In a new run the beginning of the preparation is still to come.
    if (!playing) gg.gameMgr.isPreparationDue = true;
    this._comeToShop();
  }
  override plantToMain(done?: () => void): void {
    super.plantToMain();
    this._comeToShop();
    done?.();
  }
  private _comeToShop(): void {
    this.takeRound();
    // Fills the shop now, so that the new round's goods are there when the curtain opens.
    if (gg.gameMgr.isPreparationDue) this._stock();
  }

  private _stock(): void {
    const { gameMgr } = gg;
    if (this._stocked === gameMgr.getRound()) return;
    this._stocked = gameMgr.getRound();
    gameMgr.openShop();
    this.refreshShop();
  }

  /** Takes over the round as the server has it, and draws it. */
  protected abstract takeRound(): void;

  protected takeKept({ bonuses, hasBegun, round, row, sunshine }: KeptByServer): void {
    const { gameMgr } = gg;
    const { battle } = gameMgr;
    this._hasBegun = !!hasBegun;
    gameMgr.rowRound = round;
    // The player comes back to a shop that was open before, and may have bought there. Without one the preparation is
    // due, also when the player has missed the previous fight.
    const isOpen = !gameMgr.isPreparationDue && gameMgr.roundData.length === gameMgr.getRound() && hasBegun !== false;
    gameMgr.isPreparationDue = !isOpen;
    // The beginning of the preparation brings the cans once more.
    if (!isOpen) battle.left.clearGT();
    // A server that keeps no sunshine leaves what is left of it to the stored run.
    if (sunshine !== null || !isOpen) gameMgr.setJBNum(sunshine ?? gameMgr.getDefaultJbNum());
    if (row.length > 0) {
      const units = PLANT_INFO_to_SAVEPLANTSTAUCK(row);
      const lineup = isOpen ? withCounts(units, battle.left.buyedPlants) : units;
      // Shields that talents have given in this preparation go into the fight with the next report of the row.
      for (const unit of battle.setRow(lineup, true)) unit?.updateProtecHP(unit._shield);
    }
    battle.left.setShopGhostAddData(0, 0);
    if (bonuses) giveBonuses(battle.left, bonuses);
  }

  protected drawRound(): void {
    this.screen.attach(gg.gameMgr.battle);
    this.refreshShop();
    this.refreshRoundUI();
    this._updateTrammels();
  }

  /** There is no round before the first one to compare it with. */
  override showCurrentOpenAni(round: number): boolean {
    return round > 0 && super.showCurrentOpenAni(round);
  }

  /** Returns false if the round's shop is open already. `begun` runs after the skills that begin the preparation. */
  protected openRound(begun: () => void): boolean {
    const { gameMgr } = gg;
    if (!gameMgr.isPreparationDue) return false;
    const round = gameMgr.getRound();
    gameMgr.fillMissedRounds();
    gameMgr.resetTempToCurrentRound();
    this._stock();
    gameMgr.keepRun();
    const over = (): void => {
      if (!this.isValid || this._isClickStart) return;
      gameMgr.keepRun();
      begun();
    };
    // The preparation began on another device, or before the page was closed: the row has its gains already.
    if (this._hasBegun) {
      gameMgr.isPreparationDue = false;
      over();
    } else gameMgr.beginPreparation(over);
    this.playBuyAni(round);
    return true;
  }

  /** Blocks the player's shop, but not the view of the other players. */
  protected wait(isWaiting: boolean): void {
    this.mainNode.need('waiting').active = isWaiting;
  }
}

/**
 * Adds what units have counted in this preparation, such as the cans that others have eaten. Servers don't know that, but
 * the stored run does, if its row is the same.
 */
function withCounts(lineup: Lineup, stored: readonly (Plant | null)[]): Lineup {
  const isSame = lineup.every((unit, place) => unit?.name === stored[place]?.name);
  return isSame ? lineup.map((unit, place) => unit && { ...unit, other: stored[place]!.getOtherData() }) : lineup;
}
