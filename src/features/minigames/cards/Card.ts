import type { RandomSource } from '#engine';
import type { CardLevelRow } from '#src/tables/rows/plants';

/** A plant as a playing card. */
export interface Card {
  cardId: number;
  hp: number;
  att: number;
}

/** What both have left after a blow. */
export type Blow = readonly [hp: number, otherHp: number];

/** With its strength at the first level. */
export function cardOf({ cardID, attackhp1 }: CardLevelRow): Card {
  const [att = 0, hp = 0] = attackhp1.split('|').map(Number);
  return { cardId: cardID, hp, att };
}

/** Any of the plants; two that can't strike would never end their fight, so none of those is dealt. */
export function drawCard(rows: readonly CardLevelRow[], random: RandomSource): Card {
  const able = rows.filter(({ cardID }) => cardID > 0).map(cardOf);
  const cards = able.filter(({ att }) => att > 0);
  return cards[Math.floor(random() * cards.length)]!;
}

/** Both strike at once, until one is dead. */
export function fightOut(card: Card, other: Card): readonly Blow[] {
  const blows: Blow[] = [];
  while (card.hp > 0 && other.hp > 0) {
    [card.hp, other.hp] = [Math.max(0, card.hp - other.att), Math.max(0, other.hp - card.att)];
    blows.push([card.hp, other.hp]);
  }
  return blows;
}
