import { itemSheet } from '#content/items';
import { EAwardType } from '#src/enums/EAwardType';
import { booked } from '../activities/index';
import { impossible, REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';

type Counter = { [K in keyof Account]-?: Account[K] extends number ? K : never }[keyof Account];

/** The field of the player's record that counts each item, by item id. */
export const counters = new Map<number, Counter>([
  [EAwardType.JEWEL, 'diamonds'],
  [EAwardType.GOLD, 'goldCoin'],
  [EAwardType.SKINCHIP, 'skinCoin'],
  [EAwardType.GOLDSEE, 'userGoldSeed'],
  [EAwardType.MEDICAL, 'userMedicalBox'],
  [EAwardType.PACKET, 'userFirstAidKit'],
  [EAwardType.SUNCARD, 'userSunshineCard'],
  [EAwardType.PERFECTSTART, 'userSunlightStorageTank'],
  [EAwardType.ADFREE, 'userAdFreeCard'],
  [EAwardType.pvpGold, 'arenaCoin'],
  [EAwardType.Lottery, 'luckyScroll'],
  [EAwardType.DiamondOneDrawTicket, 'diamondsOneDrawTicket'],
  [EAwardType.DiamondTenDrawTicket, 'diamondsTenDrawTicket'],
  [EAwardType.RuneExp, 'userRuneExp'],
  [EAwardType.BlueRunePiece, 'userRuneShardBlue'],
  [EAwardType.PurpleRunePiece, 'userRuneShardPurple'],
  [EAwardType.OrangeRunePiece, 'userRuneShardOrange'],
  [EAwardType.RuneLuckyScroll, 'runeLuckyScroll'],
  [EAwardType.perfectAdCard, 'userPerfectStartCard'],
  [EAwardType.lookRightCard, 'userPveScoutCard'],
  [EAwardType.normalHaveCardOptional, 'selfSelectExistedNormalItemNum'],
  [EAwardType.normalAllCardOptional, 'selfSelectAllNormalItemNum'],
  [EAwardType.rareHaveCardOptional, 'selfSelectExistedRareItemNum'],
  [EAwardType.rareAllCard, 'selfSelectAllRareItemNum'],
  [EAwardType.superRareHaveCard, 'selfSelectExistedSuperRareItemNum'],
  [EAwardType.superRareAllCard, 'selfSelectAllSuperRareItemNum'],
]);

/** Takes the items away, or refuses when there are too few. */
export function spend(account: Account, item: number, amount: unknown): void {
  const counter = counters.get(item);
  if (!counter) throw new Refusal(REFUSED, `没有道具${item}`);
  const name = itemSheet.find(({ itemid }) => itemid === item)?.itemname ?? '数量';
  const left = less(account[counter], amount, `${name}不足`);
  if (item === EAwardType.JEWEL) booked(account, 'diamondsSpent', account.diamonds - left);
  account[counter] = left;
}

/** Returns what is left of `held`. `amount` comes from the client, so negative numbers and fractions are refused. */
export function less(held: number, amount: unknown, tooFew: string): number {
  if (typeof amount !== 'number' || !Number.isInteger(amount) || amount < 0) impossible();
  if (amount > held) throw new Refusal(REFUSED, tooFew);
  return held - amount;
}
