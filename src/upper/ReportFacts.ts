/** What the report texts tell about the player and the run. Read anew for every report. */
export class ReportFacts {
  readonly level: number | undefined;
  readonly cups: number = 0;
  /** Number of runs that the player has ever played. */
  readonly runs: number = 0;
  readonly gold: number = 0;
  readonly diamonds: number = 0;
  readonly skinCoins: number = 0;
  readonly stamina: number = 0;
  readonly goldenMonthCard: boolean = false;
  readonly normalMonthCard: boolean = false;
  readonly ownFightItems: readonly number[] = [];
  readonly rankedRoom: RankedRoomFacts = {};
  readonly run: RunFacts = { rounds: [], lives: 0, sunshine: 0, row: () => [] };

  /** Returns the number of owned plants of a quality from 1 to 3. */
  plantCount(_quality: number): number {
    return 0;
  }
  /** Returns the sum of the levels of all owned plants of a quality. */
  plantLevels(_quality: number): number {
    return 0;
  }
  /** The player's pass book from the game server; rejects without a toast and without trying again. */
  passBook(): Promise<PassBookFacts> {
    return Promise.reject(new Error('nobody asks for the pass book'));
  }
}

export interface PassBookFacts {
  level: number;
  payState: number;
}

export interface RankedRoomFacts {
  readonly season?: number;
  readonly section?: number;
  readonly score?: number;
  readonly matches?: number;
  readonly rank?: number;
  /** 0 none, 1 the first pass, 2 both. */
  readonly passState?: number;
}

interface RunFacts {
  /** Per round: 2 won, 1 drawn, 0 lost. */
  readonly rounds: readonly number[];
  readonly lives: number;
  /** Sunshine cards used in the whole run. */
  readonly sunshine: number;
  /** Unit ids in board order, without the empty cells. */
  row(isLeft: boolean): readonly number[];
}
