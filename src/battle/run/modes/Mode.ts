import type { ProStuck } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import type { rankWeight_Config } from '#src/tables/configs';
import type { GameMgr } from '../GameMgr';
import type { KeptRun } from '../keeping';
import type { Source } from '../opponents/sources';
import type { Progress } from '../Progress';

/** Lives that a round costs. */
export interface RoundCosts {
  /** Lost, and drawn. */
  bai: number;
  ping: number;
}

type StoredRun = Partial<KeptRun> | null;

/** What a mode is, for all who ask. The start reads these records, so they import no code of battles. */
export interface Mode {
  /** Its preparation. The fights lie within. */
  readonly panel: PanelRecord;
  readonly music?: string;

  // The way in

  /** The feature whose row names the stamina of a start. Without it, nobody enters through `goGame`. */
  readonly price?: ProStuck | 'free';
  /** The page before has charged, and what becomes of a run that was left is the server's affair. */
  readonly isPaidBefore?: boolean;
  /** Takes what the page before has asked for, once the battle is loaded. */
  readonly charge?: () => void;
  /** Asks the server to begin a run that is paid for; exactly one of the two runs. */
  readonly begin?: (granted: () => void, refused: () => void) => void;
  /** Fetched meanwhile, one after the other. */
  readonly bundles?: readonly string[];
  /** How far the stored run has come; `Progress.none` without it. */
  readonly progress?: (run: StoredRun, hub: GameMgr) => Progress;

  // The run

  /** 10 without it. */
  readonly lives?: (hub: GameMgr) => number;
  /** Nothing without it; 'rows' for what the rows of the rounds say. */
  readonly costs?: RoundCosts | 'rows';
  /** What a preparation starts with; `usual` is that of an adventure. */
  readonly sunshine?: (hub: GameMgr, usual: number) => number;
  /** What a round brings for the next one; 10 without it. */
  readonly income?: (hub: GameMgr) => number;
  /** More than that is lost; as much as the player likes without it. */
  readonly mostSunshine?: number;
  /** The sheet of its rounds; the adventure's without it. */
  readonly rounds?: typeof rankWeight_Config;
  /** All rounds are played by this row of it. */
  readonly onlyRow?: number;
  /** The round that is being played, from 0; the results are counted without it. */
  readonly round?: (hub: GameMgr) => number;

  // The fight

  readonly opponent?: Source;
  /** A boss waits on the right. */
  readonly hasBoss?: boolean;
  /** He only tries the row, which leads. */
  readonly isTrial?: boolean;
  /** A defeat leaves alone how often the adventure's foods were used. */
  readonly leavesFoods?: boolean;
  /** The server computes the fights, and they are played back here. */
  readonly isComputed?: boolean;
}

/** Where players meet, a server gives the row, and says for which round. */
export const roundOfRow = ({ rowRound }: GameMgr): number => Math.max(0, rowRound - 1);
