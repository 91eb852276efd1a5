import type { DrawReward } from '#src/framework/data/rewards';
import type { Exchange, StateById, TextById } from './Exchange';

/** Draws left until one of the rarity is certain. */
export interface DrawFloors {
  rareFloorsRemainderNum: number;
  superFloorsRemainderNum: number;
}

export interface DrawResult {
  drawCardResult: readonly DrawReward[];
  /** By pool. */
  drawCardFloorsDataMap?: Readonly<Record<string, DrawFloors>>;
  dChooseGiftRewardStateMap?: StateById;
  gChooseGiftRewardStateMap?: StateById;
  chooseGiftProgressMap?: StateById;
}

export interface DrawCardRequests {
  /** Refused with 10 when the player can't pay. */
  'card/drawCardV1': Exchange<{ cardPoolId: number; drawCardNum: number }, DrawResult>;
  'card/getChooseGiftRewardV1': Exchange<
    { id: number; cardPoolId: number; cardId: number },
    {
      chooseGiftRewardStateMap: StateById;
      chooseGiftProgressMap: StateById;
    }
  >;
  /** Chooses the featured plant of a pool. */
  'card/syncUpCardIdV1': Exchange<
    { cardPoolId: number; cardId: number },
    { drawCardUpCardIdMap: TextById; drawCardUpDailySyncNumMap: TextById }
  >;
}
