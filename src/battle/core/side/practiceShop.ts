import type { RandomSource } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { randomList } from '#src/framework/data/random';
import type { Practice } from '../ShopWorld';
import type { BattleTables } from '../World';
import type { Draw } from './refreshing';

const { apple, ganzhe } = ActionPlant;

/** In the training ground all tiers are equally likely, and so are all cards of a tier. */
export function cardsOfTraining(
  places: readonly number[],
  only: readonly number[] | null,
  { cards }: BattleTables,
  random: RandomSource,
): Draw[] {
  const tiers: ActionPlant[][] = [];
  for (const { cardID, rank } of cards)
    if (cardID >= 0 && (!only || only.includes(cardID))) (tiers[rank] ??= []).push(cardID);
  const present = Object.values(tiers);
  return places.flatMap((place) => {
    const card = randomList(randomList(present, random) ?? [], random);
    return card === undefined ? [] : [{ place, card }];
  });
}

/** By lesson, the cards that it is about: the shop always has them. */
const taught: readonly (readonly ActionPlant[])[] = [[ganzhe], [apple, apple], [apple, apple, apple]];

export function cardsOfLesson(places: readonly number[], practice: Practice, random: RandomSource): Draw[] {
  const sold = practice.getTeachCards();
  const needed = [...(taught[practice.getTeachLv()] ?? [])];
  return places.map((place, i) => {
    let card = randomList(sold, random) ?? apple;
    if (!needed.includes(card) && places.length - i <= needed.length) card = needed[0]!;
    const at = needed.indexOf(card);
    if (at >= 0) needed.splice(at, 1);
    return { place, card };
  });
}
