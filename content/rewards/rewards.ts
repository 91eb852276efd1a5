import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { PlantRareType, RandDomBoxId } from '#src/tables/rows/rarities';
import type { GoodsReward } from '#src/tables/server/index';

const reward = (itemType: ERewardTypes, itemId: number, itemNum: number): GoodsReward => ({
  itemType,
  itemId,
  itemNum,
});

export const item = (id: EAwardType | RandDomBoxId, count: number) => reward(ERewardTypes.props, id, count);

export const items = (...rewards: Parameters<typeof item>[]) => rewards.map((each) => item(...each));

export const plant = (name: PlantName, copies = 1) => reward(ERewardTypes.card, ActionPlant[name], copies);

/** A plant that is drawn when the player takes the reward. */
export const randomPlant = (box: RandDomBoxId) => reward(ERewardTypes.randomDrawCard, box, 1);

/** Copies of a plant of this quality, which the player chooses. */
export const choice = (quality: PlantRareType, copies = 1) => reward(ERewardTypes.optionalCard, quality, copies);

/** Copies of one of the player's own plants of this quality, which the player chooses. */
export const ownChoice = (quality: PlantRareType, copies = 1) => reward(ERewardTypes.optionalHaveCard, quality, copies);

/** Copies of any plant of a quality, for goods that name a quality in place of a plant. */
export const anyPlant = (quality: PlantRareType, copies: number) => reward(ERewardTypes.card, quality, copies);

/** The plant that the activity has chosen for the player. */
export const activityPlant = (copies: number) => reward(ERewardTypes.activityOptional, 0, copies);

/** What the player gets to keep once: an emoji, a talent, a head box, an item for the run's shop. */
export const unlocked = (kind: ERewardTypes, id: number) => reward(kind, id, 1);

export const times = (factor: number, rewards: readonly GoodsReward[]): GoodsReward[] =>
  rewards.map((each) => ({ ...each, itemNum: Math.round(each.itemNum * factor) }));
