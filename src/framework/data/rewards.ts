import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import type { GoodsReward } from '#src/tables/server/index';

/*
 * The same numbers mean different things to the server, its goods, the draws, the reward popup, the reward cells and the
 * currencies. Each of them has its own type, and this file is where one becomes the other.
 */

/** A reward as the server grants it. */
export interface ServerReward {
  rewardType: ERewardTypes;
  /** Id of the item, plant, skin …, depending on `rewardType`. */
  detailRewardType: number;
  rewardNum: number;
  isExtra?: boolean;
}

/** Converts a reward of goods. A server reward stays as it is, since some lists hold both. */
export const toServerReward = (reward: GoodsReward | ServerReward): ServerReward =>
  'itemType' in reward
    ? { rewardType: reward.itemType, detailRewardType: reward.itemId, rewardNum: reward.itemNum }
    : reward;

export const toGoods = ({ detailRewardType, rewardNum, rewardType }: ServerReward): GoodsReward => ({
  itemType: rewardType,
  itemId: detailRewardType,
  itemNum: rewardNum,
});

/** Reads "type|id|count;type|id|count". */
export const formartReward = (text: string): ServerReward[] =>
  text
    .split(';')
    .filter(Boolean)
    .map((entry) => {
      const [rewardType = 0, detailRewardType = 0, rewardNum = 0] = entry.split('|').map(Number);
      return { rewardType, detailRewardType, rewardNum };
    });

/** In draw results only, type 1 is a plant. */
export enum DrawRewardType {
  plant = 1,
}

export interface DrawReward {
  rewardType: DrawRewardType;
  rewardDetailType: number;
  rewardNum: number;
}

/**
 * The reward popup's type for each kind of reward that it can list, apart from items. Most other kinds still have to be
 * chosen or drawn.
 */
const awardKinds: Partial<Record<ERewardTypes, EAwardType>> = {
  [ERewardTypes.card]: EAwardType.PLANT,
  [ERewardTypes.skin]: EAwardType.PLANTSKIN,
  [ERewardTypes.emote]: EAwardType.EMOJI,
  [ERewardTypes.talent]: EAwardType.TALENT,
  [ERewardTypes.battleProps]: EAwardType.FIGHTPROP,
  [ERewardTypes.rune]: EAwardType.RUNE,
  [ERewardTypes.headBox]: EAwardType.HEADBOX,
};

/** Converts rewards to items of the reward popup, without those that it can't list. */
export function changeRewardType(rewards: readonly ServerReward[]): AwardItem[] {
  return rewards.flatMap(({ rewardType, detailRewardType, rewardNum, isExtra = false }) => {
    // For items, the popup's type is the item's id.
    const type = rewardType === ERewardTypes.props ? (detailRewardType as EAwardType) : awardKinds[rewardType];
    return type === undefined ? [] : [{ type, cardid: detailRewardType, num: rewardNum, isExtra }];
  });
}

export function drawRewardToItem(reward: DrawReward): AwardItem {
  return { type: EAwardType.PLANT, cardid: reward.rewardDetailType, num: reward.rewardNum };
}

const cellKinds: Partial<Record<ERewardTypes, IRewadItemType>> = {
  [ERewardTypes.props]: IRewadItemType.prop,
  [ERewardTypes.card]: IRewadItemType.plant,
  [ERewardTypes.skin]: IRewadItemType.skin,
  [ERewardTypes.optionalCard]: IRewadItemType.chooseCard,
  [ERewardTypes.optionalHaveCard]: IRewadItemType.chooseCard,
  [ERewardTypes.optionalLimitedCard]: IRewadItemType.chooseLimitPlant,
  [ERewardTypes.emote]: IRewadItemType.emoji,
  [ERewardTypes.talent]: IRewadItemType.talent,
  [ERewardTypes.battleProps]: IRewadItemType.fightProp,
  [ERewardTypes.rune]: IRewadItemType.rune,
  [ERewardTypes.runeChoose]: IRewadItemType.runeChoose,
};

/** The data that a reward's cell takes. */
export const rewardCell = ({ rewardType, detailRewardType, rewardNum }: ServerReward) => ({
  type: rewardType,
  rewardID: detailRewardType,
  num: rewardNum,
});

/** Returns the cell's type for a kind of reward; `IRewadItemType.null` for a reward that a cell can't draw. */
export function rewardTypeToCell(type: ERewardTypes): IRewadItemType {
  return cellKinds[type] ?? IRewadItemType.null;
}

/** Returns the data for a cell in a list of what a pass would give. */
export const getRewardShow = (reward: ServerReward) => ({
  ...rewardCell(reward),
  type: rewardTypeToCell(reward.rewardType),
});

export function cellToRewardType(type: IRewadItemType): ERewardTypes | undefined {
  const found = Object.entries(cellKinds).find(([, cell]) => cell === type);
  return found && (Number(found[0]) as ERewardTypes);
}

const currencies: Partial<Record<EAwardType, Ecurrency>> = {
  [EAwardType.JEWEL]: Ecurrency.Jewel,
  [EAwardType.GOLD]: Ecurrency.JB,
  [EAwardType.SKINCHIP]: Ecurrency.SkinCoin,
  [EAwardType.GOLDSEE]: Ecurrency.Seed,
  [EAwardType.VIT]: Ecurrency.TL,
  [EAwardType.pvpGold]: Ecurrency.PVPGold,
  [EAwardType.DiamondOneDrawTicket]: Ecurrency.DiamondOneDrawTicket,
  [EAwardType.DiamondTenDrawTicket]: Ecurrency.DiamondTenDrawTicket,
};

/** Returns the currency that an item of the reward popup stands for; undefined if it is none. */
export function awardToCurrency(type: EAwardType): Ecurrency | undefined {
  return currencies[type];
}
