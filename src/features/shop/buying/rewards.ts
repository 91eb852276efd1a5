import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { changeRewardType } from '#src/framework/data/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Told } from '#src/network/messages/requests/index';
import type { DeliveryPath } from '#src/network/messages/requests/shopDelivery';
import type { GoodsReward } from '#src/tables/server/index';
import { upper } from '#src/upper/index';

type Delivery = Told<DeliveryPath>;

const cardStates = ['goldenMCState', 'normalMCState', 'meleeBookPayState', 'lifeTimeCardState'] as const;
const packStates = [
  'genreGiftPackStateMap',
  'firstChargeGiftPackOpenTimeMap',
  'chapterGiftPackStateMap',
  'firstPurchaseGiftPackStateMap',
] as const;
const coupons = ['demonTowerPassCoupon', 'pvePassCoupon'] as const;

/** Cards, packs and coupons as they are after a purchase. The rewards themselves are credited by their popup. */
export function applyDelivery(reply: Delivery): void {
  const record = upper.player.getServerData();
  const states = (record.monthlyCardState ??= {});
  copy(reply, states, cardStates);
  copy(reply.data ?? {}, states, packStates);
  copy(reply, record, coupons);
}

/** What the reply doesn't tell stays. */
function copy<K extends string>(from: { [P in K]?: unknown }, to: { [P in K]?: unknown }, names: readonly K[]): void {
  for (const name of names) if (from[name] != null) to[name] = from[name];
}

export function rewardsOf({ rewards, reward1, reward2, reward3 }: Delivery): GoodsReward[] {
  return [rewards, reward1, reward2, reward3].flatMap((list) => list ?? []);
}

/** Shows and credits them. Without anything that the popup can list there is none, and `closeCallback` runs at once. */
export function showPayFinishAward(
  rewards: readonly GoodsReward[],
  closeCallback?: (() => void) | null,
  source = '商店',
): void {
  const items = changeRewardType(
    rewards.map(({ itemType, itemId, itemNum }) => ({
      rewardType: itemType,
      detailRewardType: itemId,
      rewardNum: itemNum,
    })),
  );
  if (items.length) {
    upper.navigation.showResViewWindow(PanelConfigs.commonGotTips, null, {
      isObj: true,
      items,
      closeCallback: closeCallback ?? undefined,
      source,
    });
  } else closeCallback?.();
}

/** The items and plants of a gift pack; `callback` runs once the popup is open. */
export function showGiftPackReward(reply: Delivery, callback?: () => void): void {
  const items = rewardsOf({ ...reply, rewards: [] }).flatMap(({ itemType, itemId, itemNum: num }): AwardItem[] => {
    if (itemType === ERewardTypes.props) return [{ type: itemId as EAwardType, cardid: null, num }];
    return itemType === ERewardTypes.card ? [{ type: EAwardType.PLANT, cardid: itemId, num }] : [];
  });
  upper.navigation.showResViewWindow(PanelConfigs.commonGotTips, null, {
    isObj: true,
    items,
    callback,
    source: '商店',
  });
}
