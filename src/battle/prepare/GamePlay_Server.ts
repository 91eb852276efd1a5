import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { gg } from '#src/framework/gg';
import type { GivenRow } from '#src/network/messages/rooms';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { giveBonuses } from '../run/bonuses';
import { GamePlay } from './GamePlay';

/** What a server keeps of its player between two fights. */
export interface KeptByServer {
  /** From 1. */
  round: number;
  row: GivenRow;
  /** Null where the server leaves it to the table of the rounds. */
  sunshine: number | null;
  /** What his units have given to the ghosts of the shop. */
  bonuses?: RoundBonuses | null;
  /** The row has heard that this preparation begins. Where the server doesn't say it, the stored run knows. */
  hasBegun?: boolean | null;
}

/** A preparation for players who meet: a server keeps row, sunshine and rounds. The shop is this device's own affair. */
export abstract class GamePlay_Server extends GamePlay {
  static override readonly className: string = 'GamePlay_Server';

  private _hasBegun: boolean | null | undefined;
  /** The round whose goods lie in the shop. */
  private _stocked = -1;

  override updateWatchPreState(): void {}
  /** Who meets others has only what the server gives him. */
  override showenoughView(): boolean {
    return false;
  }

  override loadGame(): void {
    const { playing } = gg.gameMgr.isPlaying();
    super.loadGame();
    // The row of a new run hasn't heard of anything yet.
    if (!playing) gg.gameMgr.isPreparationDue = true;
    this.takeRound();
  }
  override plantToMain(done?: () => void): void {
    super.plantToMain();
    this.takeRound();
    // The curtain opens on the new round's goods.
    if (!this.isRoundOpen) this._stock();
    done?.();
  }

  private _stock(): void {
    const { gameMgr } = gg;
    if (this._stocked === gameMgr.getRound()) return;
    this._stocked = gameMgr.getRound();
    gameMgr.openShop();
    this.refreshShop();
  }

  /** The round as the server has it. */
  protected abstract takeRound(): void;

  protected takeKept({ bonuses, hasBegun, round, row, sunshine }: KeptByServer): void {
    const { gameMgr } = gg;
    this._hasBegun = hasBegun;
    const { battle } = gameMgr;
    gameMgr.rowRound = round;
    // Also when the player has slept through the fight before.
    if (!this.isRoundOpen) {
      gameMgr.isPreparationDue = true;
      // The beginning brings them once more.
      battle.left.clearGT();
    }
    gameMgr.setJBNum(sunshine ?? gameMgr.getDefaultJbNum());
    if (row.length > 0) battle.setRow(PLANT_INFO_to_SAVEPLANTSTAUCK(row), true);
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

  /** The player comes back to a shop in which he may have bought. */
  protected get isRoundOpen(): boolean {
    const { gameMgr } = gg;
    const isOwnRound = !gameMgr.isPreparationDue && gameMgr.roundData.length === gameMgr.getRound();
    return isOwnRound && this._hasBegun !== false;
  }

  /** False for a round whose shop is open already. `begun` when the row has heard that its preparation begins. */
  protected openRound(begun: () => void): boolean {
    const { gameMgr } = gg;
    if (this.isRoundOpen) return false;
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
    // On another device, or just before the page has closed: what it gives the row has it already.
    if (this._hasBegun) {
      gameMgr.isPreparationDue = false;
      over();
    } else gameMgr.beginPreparation(over);
    this.playBuyAni(round);
    return true;
  }

  /** Keeps the player from his shop, not from looking at the others. */
  protected wait(isWaiting: boolean): void {
    this.mainNode.need('waiting').active = isWaiting;
  }
}
