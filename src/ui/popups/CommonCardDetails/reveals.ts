import type { EAwardType } from '#src/enums/EAwardType';
import type { DrawReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { Card_Level_Config } from '#src/tables/configs';
import type { PlantRareType } from '#src/tables/rows/rarities';
import { rarityWords } from '../CommonChosePlantPopup/plantChoice';
import { ESource } from './ESource';

export interface SkinReveal {
  /** Number of the skin. */
  id: number;
  cardId: number;
  name: string;
}

export interface CardDetailsData {
  /** The cards, in the order in which they are revealed. */
  cardData?: readonly DrawReward[];
  /** Whether each card comes out of a box; `boxLvs` lists the kinds of these boxes. */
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
  /** Whether the card brings the plant itself, not one more copy of it. */
  isNew: boolean;
  /** The plant's spare copies without this card, and with it. */
  before: number;
  after: number;
}

/** The sources that credit all their cards before the first one is revealed. */
const creditsFirst: readonly ESource[] = [ESource.drawCard, ESource.commonGotBox, ESource.pvpMallDrawCard];

/** Returns what is revealed at `index`: null after the last card, or for an unknown plant. */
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
  const word = rarityWords[quality as PlantRareType];
  const isNew = isNewPlant(cardID, copies);
  const title = word ? `${isNew ? '获得新的' : '再次获得'}${word}精灵` : '';
  // All cards are credited already, so the copies that are revealed later are subtracted.
  const isSame = (card: DrawReward): boolean => card.rewardDetailType === cardId;
  const later = cardData
    .slice(index + 1)
    .filter(isSame)
    .reduce((sum, { rewardNum }) => sum + rewardNum, 0);
  const after = Math.max(0, (gg.userMgr.getOwnPlant(cardID)?.excessCardsNum ?? 0) - later);
  const isFirst = isNew && !cardData.slice(0, index).some(isSame);
  const before = isFirst ? after : Math.max(0, after - (cardData[index]?.rewardNum ?? 0));
  const facts = { title, skin: null, isNew: isFirst, before, after };
  return { cardId: cardID, name: cardName, quality, rank, ...facts } satisfies Reveal;
}

/**
 * Whether the player has the plant only through these `copies`, already credited: the first one became the plant
 * itself.
 */
export function isNewPlant(cardId: number, copies: number): boolean {
  const own = gg.userMgr.getOwnPlant(cardId);
  return !own || (own.level === 1 && own.excessCardsNum === copies - 1);
}
