import type { ServerReward } from '#src/framework/data/rewards';
import type { Earned } from './earnings';

export interface Mission {
  /** Number of layers passed so far. */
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
  /** How many quick rewards the player has taken today. */
  quick: number;
}

export const newMissions = (): Missions => ({ byType: {}, quick: 0 });
