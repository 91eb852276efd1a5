import type { ServerReward } from '#src/framework/data/rewards';
import type { Earned } from './earnings';

export interface Mission {
  /** Passed so far. */
  layers: number;
  /** Since when its plants earn; 0 before the first layer. */
  since: number;
  plants: number[];
  /** Earned on earlier layers, and not claimed yet. */
  booked: ServerReward[];
  rest: Earned['rest'];
}

export interface Missions {
  /** By school. */
  byType: Record<number, Mission>;
  /** Quick rewards of today. */
  quick: number;
}

export const newMissions = (): Missions => ({ byType: {}, quick: 0 });
