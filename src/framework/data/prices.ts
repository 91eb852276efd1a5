import type { Ecurrency } from '#src/enums/Ecurrency';
import type { eVideoPoint } from '#src/enums/GameConfigs';

/** What something costs: money, a currency of the game, a video, or nothing. */
export type Price = { yuan: number } | { currency: Ecurrency; num: number } | { video: eVideoPoint } | 'free';
