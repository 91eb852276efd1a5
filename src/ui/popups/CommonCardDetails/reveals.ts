import type { EAwardType } from '#src/enums/EAwardType';
import type { DrawReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { Card_Level_Config } from '#src/tables/configs';
import type { PlantRareType } from '#src/tables/rows/rarities';
import { ESource } from './ESource';

export interface SkinReveal {
  /** Number of the skin. */
  id: number;
  cardId: number;
  name: string;
}

export interface CardDetailsData {
  /** In the order in which they are revealed. */
  cardData?: readonly DrawReward[];
  /** Each card comes out of a box; `boxLvs` tells which. */
  needBoxAni?: boolean;
  boxLvs?: readonly EAwardType[];
  source?: ESource;
  /** A skin in place of cards. */
  skinData?: SkinReveal;
}

/** One card, or the skin, as it is shown. */
export interface Reveal {
  cardId: number;
  name: string;
  quality: PlantRareType;
  rank: number;
  title: string;
  skin: SkinReveal | null;
  /** The plant itself, not one more copy of it. */
  isNew: boolean;
  /** Its spare copies without this card, and with it. */
  before: number;
  after: number;
}

/** The draws credit their cards before they are revealed. */
const creditsFirst: readonly ESource[] = [ESource.drawCard, ESource.pvpMallDrawCard];

const rarityWords: Readonly<Record<number, string>> = { 1: '普通精灵', 2: '稀有精灵', 3: '超稀有精灵' };

/** Null when there is nothing more, or no such plant. */
export function revealAt({ cardData = [], source = ESource.null, skinData }: CardDetailsData, index: number) {
  const cardId = skinData?.cardId ?? cardData[index]?.rewardDetailType;
  const row = cardId === undefined ? undefined : Card_Level_Config.getDataByCardId(cardId);
  if (!row) return null;
  const { quality, rank, cardName, cardID } = row;
  if (skinData) {
    const facts = { title: '获得新皮肤', skin: skinData, isNew: true, before: 0, after: 0 };
    return { cardId: cardID, name: skinData.name, quality, rank, ...facts } satisfies Reveal;
  }
  const copies = creditsFirst.includes(source) ? cardData.filter((card) => card.rewardDetailType === cardId).length : 1;
  const word = rarityWords[quality];
  const isNew = isNewPlant(cardID, copies);
  const title = word ? `${isNew ? '获得新的' : '再次获得'}${word}` : '';
  // All are the player's already.
  const isSame = (card: DrawReward): boolean => card.rewardDetailType === cardId;
  const later = cardData
    .slice(index + 1)
    .filter(isSame)
    .reduce((sum, { rewardNum }) => sum + rewardNum, 0);
  const after = Math.max(0, (gg.userMgr.getMyPlant(cardID)?.excessCardsNum ?? 0) - later);
  const isFirst = isNew && !cardData.slice(0, index).some(isSame);
  const before = isFirst ? after : Math.max(0, after - (cardData[index]?.rewardNum ?? 0));
  const facts = { title, skin: null, isNew: isFirst, before, after };
  return { cardId: cardID, name: cardName, quality, rank, ...facts } satisfies Reveal;
}

/** Did these copies, already credited, bring the plant to the player? The first one became the plant itself. */
export function isNewPlant(cardId: number, copies: number): boolean {
  const own = gg.userMgr.getMyPlant(cardId);
  return !own || (own.level === 1 && own.excessCardsNum === copies - 1);
}
