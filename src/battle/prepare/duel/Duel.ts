import type { MatchFight, MatchPlayer, PeakFinalsState } from '#src/network/messages/matches';
import type { KeptByServer } from '../GamePlay_Server';

/** What a player is preparing for, as the server has told it. */
export interface Preparation extends KeptByServer {
  lives: readonly [own: number, rival: number];
  isReady: boolean;
  isRivalReady: boolean;
  /** His row goes into the fight: nothing is left to prepare. */
  isHandedIn: boolean;
  /** When it ends, by the server's clock. */
  until: number;
  rival: MatchPlayer | null;
}

export interface DuelFight {
  /** That it has ended. */
  round: number;
  record: MatchFight;
  /** When both should have seen it; 0 for no hurry. */
  until: number;
}

/** The screen of a fight. */
export interface ShowsDuel {
  /** The one that it shows next. */
  take(fight: DuelFight): void;
}

/**
 * A match of two, as the manager of its mode keeps it for the panels. What it is told may be lost with the connection, so
 * the panel says it again after each login: the last word counts. `DuelMoved` calls the panel when there is news.
 */
export interface Duel {
  readonly preparation: Preparation | null;
  readonly fight: DuelFight | null;
  /** How it stands, once the server has answered; what belongs to that has been fetched by then. */
  look(): Promise<PeakFinalsState>;
  sayReady(): void;
  /** The row as it stands now, with all that goes with it. */
  saveRow(): void;
  /** The row goes into the fight; `sunshine` was left. */
  endPreparation(sunshine: number): void;
  /** The player has seen the fight. */
  leaveFight(): void;
}
