import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { PlantCategories } from '#src/enums/team';
import type { DivisionBand } from '#src/network/messages/ranks';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward, PassStep, PvpChooseGiftRow, ScoreBandRow } from '#src/tables/server/index';
import { choice, item, ownChoice, toServerReward, unlocked } from '../rewards/rewards';

const { DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL, pvpGold, SUNCARD, VIT } = EAwardType;
const { ordinary, rare, superRare } = PlantRareType;

const DIVISIONS = 5;
const BANDS = 5;
/** Points of a band. */
const BAND = 100;
/** Nobody gets further. */
const TOP = 9999;

/** Five bands a division. The last one has no end. */
export const rankedDivisions: readonly DivisionBand[] = Array.from({ length: DIVISIONS * BANDS }, (_, i) => {
  const sectionId = Math.floor(i / BANDS) + 1;
  const isLast = i + 1 === DIVISIONS * BANDS;
  return {
    id: i + 1,
    sectionId,
    lowest: i * BAND,
    highest: isLast ? TOP : (i + 1) * BAND - 1,
    maxReward: 200 + 100 * sectionId,
  };
});

/** What a finished room brings, by rank. */
export const rankedResults = [
  { points: 40, coins: 120 },
  { points: 30, coins: 100 },
  { points: 15, coins: 80 },
  { points: -5, coins: 40 },
  { points: -10, coins: 30 },
  { points: -15, coins: 20 },
] as const;

/** What the video after a victory adds. */
export const rankedBonus = item(pvpGold, 50);
/** The chances that it brings no plant, or one of the qualities; the first of a day always brings one. */
export const firstPlantChances = [0, 55, 35, 10];
export const plantChances = [60, 28, 10, 2];

/** Schools that are lent, a season each. */
export const lentSchools = [
  PlantCategories.Flower,
  PlantCategories.Ke,
  PlantCategories.Cai,
  PlantCategories.Guo,
  PlantCategories.Ghost,
];

/** The road of scores: each division begins with a large step, whose id is a multiple of five. */
const FIRST_STEP = 5;
const divisionSteps: readonly { rewards: readonly GoodsReward[]; mapId?: number }[] = [
  { rewards: [item(JEWEL, 50), item(GOLD, 1000)] },
  { rewards: [item(JEWEL, 100), choice(rare, 3), item(GOLD, 2000)], mapId: 102 },
  { rewards: [item(JEWEL, 200), choice(rare, 5), item(GOLDSEE, 20)], mapId: 103 },
  { rewards: [item(JEWEL, 300), choice(superRare, 1), item(GOLDSEE, 30)], mapId: 104 },
  { rewards: [item(JEWEL, 500), choice(superRare, 3), item(pvpGold, 1500)] },
];
const steps = [item(GOLD, 1000), item(pvpGold, 100), choice(ordinary, 10), item(JEWEL, 60)];

export const rankedScoreSteps = (season: number): ScoreBandRow[] =>
  rankedDivisions.map(({ lowest, sectionId }, i) => {
    const place = i % BANDS;
    const { mapId = 0, rewards } = divisionSteps[sectionId - 1]!;
    const isLarge = place === 0;
    return {
      ...{ season, level: FIRST_STEP + i, levelaward: lowest, scoreReward: sectionId, whether: Number(isLarge) },
      mapId: isLarge ? mapId : 0,
      rewards: (isLarge ? rewards : [steps[place - 1]!]).map(toServerReward),
    };
  });

/** Levels from one step of the pass to the next. */
const STRIDE = 5;
const talent = (id: number) => unlocked(ERewardTypes.talent, id);
const emoji = (id: number) => unlocked(ERewardTypes.emote, id);

/** Both tracks of the pass. Talents and emojis that the player has already are paid out in arena coins. */
const track: readonly (readonly [free: GoodsReward | null, paid: GoodsReward])[] = [
  [item(GOLD, 1000), item(JEWEL, 100)],
  [talent(13), item(GOLDSEE, 10)],
  [null, talent(19)],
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
  [talent(18), talent(22)],
  [null, item(GOLDSEE, 20)],
  [item(JEWEL, 60), item(JEWEL, 200)],
  [emoji(13), emoji(16)],
  [item(GOLDSEE, 10), choice(rare, 8)],
  [null, item(pvpGold, 800)],
  [item(pvpGold, 400), item(GOLD, 10_000)],
  [item(JEWEL, 100), item(DiamondOneDrawTicket, 5)],
  [ownChoice(superRare, 1), choice(superRare, 3)],
];

export const rankedPassSteps: readonly PassStep[] = track.map(([free, paid], i) => ({
  id: i + 1,
  level: (i + 1) * STRIDE,
  freeRewardInfo: free && toServerReward(free),
  payRewardInfo: toServerReward(paid),
}));

/** Levels that a room brings: the first victories of a day count most. */
export const passPoints = { victory: 3, victories: 3, room: 1 };

/** Two boxes with plants that only the season has, opened by the rooms that were played in it. */
const boxes: readonly (readonly [rooms: number, plants: readonly ActionPlant[]])[] = [
  [25, [ActionPlant.luoshi, ActionPlant.parasiticgrass, ActionPlant.heiwuchang]],
  [60, [ActionPlant.agave, ActionPlant.piphyllum, ActionPlant.burnfruits]],
];

export const pvpChooseGiftConfig: readonly PvpChooseGiftRow[] = boxes.flatMap(([condition, plants], box) =>
  plants.map((rewardCardId, i) => ({ id: box * 100 + i + 1, position: box + 1, condition, rewardCardId })),
);
