import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { PlantCategories } from '#src/enums/team';
import { toServerReward } from '#src/framework/data/rewards';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { PvpChooseGiftRow } from '#src/tables/server/index';
import { type Letter, letter } from '../rewards/mails';
import { choice, item, ownChoice, unlocked } from '../rewards/rewards';
import { bands, passSteps, type Road, scoreSteps } from './divisions';

const { DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL, pvpGold, SUNCARD, VIT } = EAwardType;
const { ordinary, rare, superRare } = PlantRareType;

export const rankedDivisions = bands((sectionId) => 200 + 100 * sectionId);

/** What a finished room brings, by rank. A plain player who plays one a day ends the season in the second division. */
export const rankedResults = [
  { points: 50, coins: 120 },
  { points: 40, coins: 100 },
  { points: 30, coins: 80 },
  { points: -2, coins: 40 },
  { points: -5, coins: 30 },
  { points: -10, coins: 20 },
] as const;

/** What a player gets in addition for a video after a victory. */
export const rankedBonus = item(pvpGold, 50);
/** Percent chances of this video: no plant, ordinary, rare, super-rare. The first of a day always brings a plant. */
export const firstPlantChances = [0, 55, 35, 10];
export const plantChances = [60, 28, 10, 2];

/** The mail for players of a room that couldn't go on. It returns the stamina that they had paid. */
export const calledOffMail = (time: number, stamina: number): Letter =>
  letter(
    '对战取消通知',
    '很抱歉，你的一场战旗竞技场对战出现异常，已经取消，积分不受影响。\\n入场的体力退还给你，请收下！',
    time,
    stamina > 0 ? [toServerReward(item(VIT, stamina))] : [],
  );

/** Schools whose plants are lent to the players, one each season. */
export const lentSchools = [
  PlantCategories.Flower,
  PlantCategories.Ke,
  PlantCategories.Cai,
  PlantCategories.Guo,
  PlantCategories.Ghost,
];

const road: Road = {
  divisions: [
    { rewards: [item(JEWEL, 50), item(GOLD, 1000)] },
    { rewards: [item(JEWEL, 100), choice(rare, 3), item(GOLD, 2000)], mapId: 102 },
    { rewards: [item(JEWEL, 200), choice(rare, 5), item(GOLDSEE, 20)], mapId: 103 },
    { rewards: [item(JEWEL, 300), choice(superRare, 1), item(GOLDSEE, 30)], mapId: 104 },
    { rewards: [item(JEWEL, 500), choice(superRare, 3), item(pvpGold, 1500)] },
  ],
  between: [item(GOLD, 1000), item(pvpGold, 100), choice(ordinary, 10), item(JEWEL, 60)],
};

export const rankedScoreSteps = (season: number) => scoreSteps(road, season);

const talent = (id: number) => unlocked(ERewardTypes.talent, id);
const emoji = (id: number) => unlocked(ERewardTypes.emote, id);

/**
 * The steps of the pass, each with its free and its paid reward. Talents and emojis that the player has already are
 * paid out in arena coins.
 */
export const rankedPassSteps = passSteps([
  [item(GOLD, 1000), item(JEWEL, 100)],
  [talent(13), item(GOLDSEE, 10)],
  [talent(24), talent(19)],
  [emoji(11), item(pvpGold, 300)],
  [item(VIT, 20), choice(rare, 3)],
  [talent(14), item(JEWEL, 100)],
  [null, emoji(9)],
  [item(GOLD, 2000), item(GOLDSEE, 10)],
  [choice(ordinary, 10), talent(20)],
  [talent(15), item(pvpGold, 300)],
  [null, item(DiamondOneDrawTicket, 2)],
  [item(SUNCARD, 2), choice(rare, 5)],
  [emoji(12), item(JEWEL, 150)],
  [talent(16), item(GOLD, 5000)],
  [null, talent(21)],
  [item(pvpGold, 200), item(GOLDSEE, 15)],
  [item(VIT, 30), emoji(15)],
  [talent(17), item(JEWEL, 150)],
  [null, item(pvpGold, 500)],
  [choice(rare, 2), choice(superRare, 1)],
  [item(GOLD, 3000), item(DiamondOneDrawTicket, 3)],
  [item(pvpGold, 300), talent(22)],
  [null, item(GOLDSEE, 20)],
  [item(JEWEL, 60), item(JEWEL, 200)],
  [emoji(13), emoji(16)],
  [item(GOLDSEE, 10), choice(rare, 8)],
  [null, item(pvpGold, 800)],
  [item(pvpGold, 400), item(GOLD, 10_000)],
  [item(JEWEL, 100), item(DiamondOneDrawTicket, 5)],
  [ownChoice(superRare, 1), choice(superRare, 3)],
]);

/** Levels of the pass that a room brings: the first victories of a day count most. */
export const passPoints = { victory: 3, victories: 3, room: 1 };

/** Two boxes with plants that only the season has, opened by the rooms that were played in it. */
const boxes: readonly (readonly [rooms: number, plants: readonly ActionPlant[]])[] = [
  [25, [ActionPlant.luoshi, ActionPlant.parasiticgrass, ActionPlant.heiwuchang]],
  [60, [ActionPlant.agave, ActionPlant.piphyllum, ActionPlant.burnfruits]],
];

export const pvpChooseGiftConfig: readonly PvpChooseGiftRow[] = boxes.flatMap(([condition, plants], box) =>
  plants.map((rewardCardId, i) => ({ id: box * 100 + i + 1, position: box + 1, condition, rewardCardId })),
);
