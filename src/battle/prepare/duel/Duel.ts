import type { MatchFight, MatchPlayer, PeakFinalsState } from '#src/network/messages/matches';
import type { KeptByServer } from '../GamePlay_Server';

/** The state of a player's preparation, as the server has told it. */
export interface Preparation extends KeptByServer {
  lives: readonly [own: number, rival: number];
  isReady: boolean;
  isRivalReady: boolean;
  /** The player's row goes into the fight: nothing is left to prepare. */
  isHandedIn: boolean;
  /** When the preparation ends, in milliseconds of the server's clock. */
  until: number;
  rival: MatchPlayer | null;
}

export interface DuelFight {
  /** The round that ended with this fight. */
  round: number;
  record: MatchFight;
  /** When both players should have seen the fight, in milliseconds of the server's clock; 0 for no hurry. */
  until: number;
}

/** The screen of a fight. */
export interface ShowsDuel {
  /** Hands over the fight that is shown next. */
  take(fight: DuelFight): void;
}

/**
 * A match of two, as the manager of its mode keeps it for the panels. Messages may be lost with the connection, so the
 * panel repeats its last one after each login. The event `DuelMoved` tells the panel that there is news.
 */
export interface Duel {
  readonly preparation: Preparation | null;
  readonly fight: DuelFight | null;
  /** Asks the server how the match stands, and brings `preparation` or `fight` up to date. */
  look(): Promise<PeakFinalsState>;
  sayReady(): void;
  /** Sends the row to the server, with all that goes with it. Changes that follow at once are sent along. */
  saveRow(): void;
  /** The same without waiting for further changes. */
  saveRowNow(): void;
  /** Hands the row in for the fight, along with the `sunshine` that was left. */
  endPreparation(sunshine: number): void;
  /** Tells the server that the player has seen the fight. */
  leaveFight(): void;
}
