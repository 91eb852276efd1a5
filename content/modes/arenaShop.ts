import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { toServerReward } from '#src/framework/data/rewards';
import { PlantRareType, RandDomBoxId } from '#src/tables/rows/rarities';
import type { GoodsReward, PvpExchangeRow } from '#src/tables/server/index';
import { soldEmojis } from '../collection/emojis';
import { choice, item, ownChoice, randomPlant, unlocked } from '../rewards/rewards';

const { GOLD, GOLDSEE, VIT, PACKET, SUNCARD, PERFECTSTART, lookRightCard } = EAwardType;
const { ordinary, rare, superRare } = PlantRareType;

/** What the shop asks in arena coins, and how often it sells a day and a season. */
type Offer = readonly [reward: GoodsReward, price: number, daily: number, season?: number];

const page = (firstId: number, offers: readonly Offer[]): PvpExchangeRow[] =>
  offers.map(([reward, spendNum, dayNum, season = 0], i) => ({
    id: firstId + i,
    rewardInfoBean: toServerReward(reward),
    spendNum,
    dayNum,
    season,
  }));

const emojis = soldEmojis.map((id): Offer => [unlocked(ERewardTypes.emote, id), 600, 1]);
/** The talents of the ordinary pass, for those who missed it. */
const talents = [13, 14, 15, 16, 17, 24].map((id): Offer => [unlocked(ERewardTypes.talent, id), 1500, 1]);

export const pvpExchangeConfig: readonly PvpExchangeRow[] = [
  ...page(1, [
    [randomPlant(RandDomBoxId.Ordinary), 0, 1], // the daily present, for a video
    [choice(ordinary, 5), 200, 10, 10],
    [choice(rare, 1), 400, 10, 10],
    [ownChoice(superRare, 1), 1500, 3, 3],
  ]),
  ...page(101, [
    [item(GOLD, 1000), 100, 3],
    [item(VIT, 20), 100, 2],
    [item(GOLDSEE, 5), 200, 2],
    [item(SUNCARD, 1), 120, 2],
    [item(PERFECTSTART, 1), 120, 2],
    [item(lookRightCard, 1), 80, 2],
    [item(PACKET, 1), 300, 1],
  ]),
  ...page(201, emojis),
  ...page(301, talents),
];
