import type { RandomSource } from '#engine';
import type { CardLevelRow } from '#src/tables/rows/plants';

/** A plant as a playing card. */
export interface Card {
  cardId: number;
  hp: number;
  att: number;
}

/** The health that both cards have left after a blow. */
export type Blow = readonly [hp: number, otherHp: number];

/** Makes a card of a plant, with its strength at the first level. */
export function cardOf({ cardID, attackhp1 }: CardLevelRow): Card {
  const [att = 0, hp = 0] = attackhp1.split('|').map(Number);
  return { cardId: cardID, hp, att };
}

/** Draws any plant that can strike: two that can't would never end their fight. */
export function drawCard(rows: readonly CardLevelRow[], random: RandomSource): Card {
  const able = rows.filter(({ cardID }) => cardID > 0).map(cardOf);
  const cards = able.filter(({ att }) => att > 0);
  return cards[Math.floor(random() * cards.length)]!;
}

/** Lets both cards strike at the same time, again and again, until one is dead. Health doesn't fall below `least`. */
export function fightOut(card: Card, other: Card, least = 0): readonly Blow[] {
  const blows: Blow[] = [];
  while (card.hp > 0 && other.hp > 0) {
    [card.hp, other.hp] = [Math.max(least, card.hp - other.att), Math.max(least, other.hp - card.att)];
    blows.push([card.hp, other.hp]);
  }
  return blows;
}
