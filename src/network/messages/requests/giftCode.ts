import type { ServerReward } from '#src/framework/data/rewards';
import type { OwnedRune } from '#src/tables/rows/runes';
import { list, number, optional, string } from '../fields';
import type { Area } from './Area';

export const giftCode = {
  /** With a `rewardType` the gift comes in a blind box of that colour. */
  'giftCode/getGiftCodeRewardV1': {
    once: true,
    gameIdIsNumber: true,
    body: { code: string },
    reply: {
      rewardType: number,
      rewards: list<ServerReward>(),
      giftDrawColor: optional(number),
      giftDrawSpecial: optional(number),
      runeList: optional(list<OwnedRune>()),
    },
  },
} satisfies Area<'giftCode'>;

/** The `error` of a code that the player has redeemed before. */
export const CODE_USED = 12;
