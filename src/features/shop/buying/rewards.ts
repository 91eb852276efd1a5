import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { changeRewardType, type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Told } from '#src/network/messages/requests/index';
import type { DeliveryPath, RewardRecord } from '#src/network/messages/requests/shopDelivery';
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

/** Notes the state of cards, packs and coupons after a purchase. The rewards themselves are credited by their popup. */
export function applyDelivery(reply: Delivery): void {
  const record = gg.userMgr.getServerData();
  const states = (record.monthlyCardState ??= {});
  copy(reply, states, cardStates);
  copy(reply.data ?? {}, states, packStates);
  copy(reply, record, coupons);
}

/** Copies the fields that the reply has; the others stay. */
function copy<K extends string>(from: { [P in K]?: unknown }, to: { [P in K]?: unknown }, names: readonly K[]): void {
  for (const name of names) if (from[name] != null) to[name] = from[name];
}

/** Returns all rewards that a reply lists, in one form. */
export const rewardsOf = ({ rewards, reward1, reward2, reward3 }: Delivery): ServerReward[] =>
  [rewards, reward1, reward2, reward3].flatMap((list) => list?.map(toServerReward) ?? []);

interface Showing {
  source?: string;
  /** Called when the rewards have been credited. */
  shown?: () => void;
  closed?: () => void;
}

/**
 * Shows and credits rewards. If there is none that the popup can list, it doesn't open, and both callbacks run at once.
 */
export function showRewards(rewards: readonly RewardRecord[], { source = '商店', shown, closed }: Showing = {}): void {
  const items = changeRewardType(rewards.map(toServerReward));
  if (items.length) {
    upper.navigation.showResViewWindow(PanelConfigs.commonGotTips, null, {
      isObj: true,
      items,
      callback: shown,
      closeCallback: closed,
      source,
    });
  } else {
    shown?.();
    closed?.();
  }
}

export const showPayFinishAward = (
  rewards: readonly RewardRecord[],
  closeCallback?: (() => void) | null,
  source?: string,
): void => showRewards(rewards, { source, closed: closeCallback ?? undefined });

/** Shows the items and plants of a gift pack; `callback` runs once the popup is open. */
export function showGiftPackReward(reply: Delivery, callback?: () => void): void {
  const rewards = rewardsOf({ ...reply, rewards: [] });
  const items = rewards.flatMap(({ rewardType, detailRewardType: id, rewardNum: num }): AwardItem[] => {
    if (rewardType === ERewardTypes.props) return [{ type: id as EAwardType, cardid: null, num }];
    return rewardType === ERewardTypes.card ? [{ type: EAwardType.PLANT, cardid: id, num }] : [];
  });
  upper.navigation.showResViewWindow(PanelConfigs.commonGotTips, null, {
    isObj: true,
    items,
    callback,
    source: '商店',
  });
}
