import type { ProStuck } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import type { RoundCosts } from '#src/player/runs/adventureRules';
import type { rankWeight_Config } from '#src/tables/configs';
import type { GameMgr } from '../GameMgr';
import type { KeptRun } from '../keeping';
import type { Source } from '../opponents/sources';
import type { Progress } from '../Progress';

type StoredRun = Partial<KeptRun> | null;

/** The rules of a mode. The game's start reads these records, so they import no code of battles. */
export interface Mode {
  /** The panel of its preparation, which also contains the fights. */
  readonly panel: PanelRecord;
  readonly music?: string;

  // How a run is entered

  /** The feature whose table row names the stamina of a start. `goGame` begins no mode without it or `isPaidBefore`. */
  readonly price?: ProStuck | 'free';
  /** The page before takes care of the price, and the server decides what becomes of a run that the player has left. */
  readonly isPaidBefore?: boolean;
  /** Books the start of a mode with `isPaidBefore`, once the battle is loaded. */
  readonly charge?: () => void;
  /** Asks the server to begin a run that costs stamina. Exactly one of the two callbacks is called. */
  readonly begin?: (granted: () => void, refused: () => void) => void;
  /** Bundles that are fetched while the mode opens, one after the other. */
  readonly bundles?: readonly string[];
  /** How far the stored run has come; `Progress.none` without it. */
  readonly progress?: (run: StoredRun, hub: GameMgr) => Progress;

  // The run

  /** The lives that a run begins with; 10 without it. */
  readonly lives?: (hub: GameMgr) => number;
  /** The lives that a round costs: none without it, 'rows' for what the table rows of the rounds say. */
  readonly costs?: RoundCosts | 'rows';
  /** The sunshine that a preparation starts with; `usual` is that of an adventure. */
  readonly sunshine?: (hub: GameMgr, usual: number) => number;
  /** The sunshine that a round brings for the next one; 10 without it. */
  readonly income?: (hub: GameMgr) => number;
  /** The most sunshine that a player can have; more than that is lost. There is no limit without it. */
  readonly mostSunshine?: number;
  /** The sheet of its rounds; the adventure's without it. */
  readonly rounds?: typeof rankWeight_Config;
  /** All rounds use this one row of the sheet. */
  readonly onlyRow?: number;
  /** The round that is being played, from 0. Without it, that is the number of results. */
  readonly round?: (hub: GameMgr) => number;

  // The fight

  readonly opponent?: Source;
  /** The opponent is a boss. */
  readonly hasBoss?: boolean;
  /** The boss only tries the player's row, whose skills come first. */
  readonly isTrial?: boolean;
  /** Fights that aren't won don't clear the count of foods that were used in the adventure. */
  readonly leavesFoods?: boolean;
  /** The server computes the fights, and they are played back here. */
  readonly isComputed?: boolean;
}

/** In matches between players, the round that is being played, from 0: the one that the server's row is for. */
export const roundOfRow = ({ rowRound }: GameMgr): number => Math.max(0, rowRound - 1);
