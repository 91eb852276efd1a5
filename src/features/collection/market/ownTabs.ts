import { fillTile } from '#src/features/collection/looks/plantTile';
import { MarketListingState, type RentalCardRecord } from '#src/network/messages/requests/bossChallengeLease';
import { Card_Level_Config } from '#src/tables/configs';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { MarketMgr } from './MarketMgr';
import { formartPlayerName } from './sorts';

const nameOf = (cardId: number): string => Card_Level_Config.getDataByCardId(cardId)?.cardName ?? '';

/** Some servers leave out the state of a plant that can be reserved, since that is 0. */
const stateOf = ({ state = MarketListingState.subscribe }: RentalCardRecord): MarketListingState => state;
export const isReservable = (listing: RentalCardRecord): boolean => stateOf(listing) === MarketListingState.subscribe;
export const isListed = (listing: RentalCardRecord | null | undefined): listing is RentalCardRecord =>
  !!listing?.cardId && stateOf(listing) >= MarketListingState.sellOut;

/** Draws the plant that the player lends, and who rents it. */
export function drawHire(panel: BaseClass): void {
  const listing = MarketMgr.Inst.marketHomeData?.rentalCardInfo;
  const isThere = isListed(listing);
  panel.$('_hireEmpty')!.active = !isThere;
  panel.$('_hireInfo')!.active = isThere;
  if (!isThere) return;
  const { bookCount = 0, canDelisting, cardId, cardStar, leaseCount = 0, leaseHolders = [] } = listing;
  fillTile(panel.$('_hirePlant', BaseClass)!, { id: cardId, level: cardStar, line: nameOf(cardId) });
  setText(panel.$('_bookCount'), `该精灵总预约次数：${bookCount}`);
  setText(panel.$('_leaseCount'), `该精灵出租总次数：${leaseCount}`);
  const holders = formartPlayerName(leaseHolders.map(({ name }) => formartPlayerName(name)).join('、'));
  panel.$('_holders')!.active = leaseHolders.length > 0;
  setText(panel.$('_holders'), `正在租用该精灵的玩家：${holders}`);
  const button = panel.$('_btDelist')!;
  setText(button, canDelisting ? '下架精灵' : isReservable(listing) ? '预约中' : '租赁中');
  button.needComponent(BoxSwitch).index = canDelisting ? 0 : 1;
}

/** Draws the plant that the player rents, if any. */
export function drawMyHire(panel: BaseClass): void {
  const [lease] = Object.values(MarketMgr.Inst.getUserLeaseCardMap());
  panel.$('_myHireEmpty')!.active = !lease;
  panel.$('_myHireInfo')!.active = !!lease;
  if (!lease) return;
  fillTile(panel.$('_myHirePlant', BaseClass)!, { id: lease.id, level: lease.level, line: nameOf(lease.id) });
  setText(panel.$('_leaseHistory'), `历史租赁次数：${lease.leaseCount}`);
  setText(panel.$('_lessor'), `拥有者：${formartPlayerName(lease.lessorName)}`);
}
