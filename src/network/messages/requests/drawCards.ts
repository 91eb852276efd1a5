import type { DrawReward } from '#src/framework/data/rewards';
import type { Exchange, TextById } from './Exchange';

export interface DrawResult {
  drawCardResult: readonly DrawReward[];
  drawCardFloorsDataMap?: Readonly<Record<string, unknown>>;
  dChooseGiftRewardStateMap?: Readonly<Record<string, unknown>>;
  gChooseGiftRewardStateMap?: Readonly<Record<string, unknown>>;
  chooseGiftProgressMap?: Readonly<Record<string, unknown>>;
}

export interface DrawCardRequests {
  /** Refused with 10 when the player can't pay. */
  'card/drawCardV1': Exchange<{ cardPoolId: number; drawCardNum: number }, DrawResult>;
  'card/getChooseGiftRewardV1': Exchange<
    { id: number; cardPoolId: number; cardId: number },
    {
      chooseGiftRewardStateMap: Readonly<Record<string, unknown>>;
      chooseGiftProgressMap: Readonly<Record<string, unknown>>;
    }
  >;
  /** Chooses the featured plant of a pool. */
  'card/syncUpCardIdV1': Exchange<
    { cardPoolId: number; cardId: number },
    { drawCardUpCardIdMap: TextById; drawCardUpDailySyncNumMap: TextById }
  >;
}
