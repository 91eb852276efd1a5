import { BoxColor } from '#src/enums/BoxColor';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { GoodsReward } from '#src/tables/server/index';
import { WELCOME_CODE } from './rewards/mails';
import { items, plant, unlocked } from './rewards/rewards';

const { DiamondOneDrawTicket, DiamondTenDrawTicket, GOLD, JEWEL, rareAllCard, SUNCARD, VIT } = EAwardType;

export interface GiftCode {
  rewards: readonly GoodsReward[];
  /** The first and the last day on which the code works; when absent, it always works. */
  days?: readonly [first: string, last: string];
  /** Colour of the blind box in which the gift comes. */
  box?: BoxColor;
  /** Whether the plants of that box are shown as at the summoning tree. */
  isDraw?: true;
}

const harvest = [
  'juzi',
  'strawberry',
  'grape',
  'strawberry',
  'violet',
  'juzi',
  'grape',
  'broccoli',
  'youzi',
  'juzi',
] as const;

/**
 * What players can redeem, once each. Codes consist of capitals and digits; players may type small letters, too. Only the
 * game server may know these: anybody with the file has the gifts. Short codes are for everybody; what is worth guessing
 * has twelve random characters.
 */
export const giftCodes: ReadonlyMap<string, GiftCode> = new Map([
  [WELCOME_CODE, { rewards: items([JEWEL, 50], [GOLD, 500]) }],
  ['LAIWAN666', { rewards: items([GOLD, 1000], [VIT, 10]) }],
  ['HUAYUAN888', { rewards: items([SUNCARD, 2], [rareAllCard, 1]), box: BoxColor.Blue }],
  ['CHUNJIE2027', { rewards: items([JEWEL, 88], [GOLD, 888]), days: ['2027-02-01', '2027-02-21'] }],
  ['7KQ2MXV9ZT4H', { rewards: items([DiamondTenDrawTicket, 1]), box: BoxColor.Orange }],
  ['R3WN8PFJ6C5Y', { rewards: [...items([DiamondOneDrawTicket, 3]), plant('strawberry', 5)] }],
  ['W6TJ2QKD9XNB', { rewards: harvest.map((name) => plant(name, 1)), box: BoxColor.Purple, isDraw: true }],
  ['H9DZ4TGB7VQX', { rewards: [...items([JEWEL, 300]), unlocked(ERewardTypes.headBox, 103)] }],
]);
