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
    return { cardId: cardID, name: skinData.name, quality, rank, title: '获得新皮肤', skin: skinData } satisfies Reveal;
  }
  const copies = creditsFirst.includes(source) ? cardData.filter((card) => card.rewardDetailType === cardId).length : 1;
  const word = rarityWords[quality];
  const title = word ? `${isNewPlant(cardID, copies) ? '获得新的' : '再次获得'}${word}` : '';
  return { cardId: cardID, name: cardName, quality, rank, title, skin: null } satisfies Reveal;
}

/** Did these copies, already credited, bring the plant to the player? The first one became the plant itself. */
export function isNewPlant(cardId: number, copies: number): boolean {
  const own = gg.userMgr.getMyPlant(cardId);
  return !own || (own.level === 1 && own.excessCardsNum === copies - 1);
}
