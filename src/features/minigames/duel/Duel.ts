import type { RandomSource } from '#engine';
import type { CardLevelRow } from '#src/tables/rows/plants';
import { type Blow, type Card, drawCard, fightOut } from '../cards/Card';

export const MAX_CARD_NUM = 3;

/** What a turn has brought: the places of both cards, and how they struck each other. */
export interface Turn {
  own: number;
  other: number;
  blows: readonly Blow[];
}

export const isAlive = ({ hp }: Card): boolean => hp > 0;

/**
 * Three cards against three. Both sides lay a card, and the two fight until one is dead; a side without cards loses.
 */
export class Duel {
  readonly own: Card[] = [];
  readonly others: Card[] = [];
  state: 'playing' | 'won' | 'lost' = 'playing';
  /** The place of the card that the opponent has laid first; null while the player leads. */
  laid: number | null = null;
  private _turn = 0;

  constructor(
    rows: readonly CardLevelRow[],
    private readonly _random: RandomSource,
  ) {
    for (let i = 0; i < MAX_CARD_NUM; i++) {
      this.own.push(drawCard(rows, _random));
      this.others.push(drawCard(rows, _random));
    }
  }

  /** Plays one of the player's cards; null if it can't be played. */
  play(own: number): Turn | null {
    const card = this.own[own];
    if (this.state !== 'playing' || !card || !isAlive(card)) return null;
    const other = this.laid ?? this._answer();
    const blows = fightOut(card, this.others[other]!);
    if (!this.own.some(isAlive)) this.state = 'lost';
    else if (!this.others.some(isAlive)) this.state = 'won';
    // The two sides take turns in leading.
    this._turn++;
    this.laid = this.state === 'playing' && this._turn % 2 === 1 ? this._answer() : null;
    return { own, other, blows };
  }

  private _answer(): number {
    const living = this.others.flatMap((card, place) => (isAlive(card) ? [place] : []));
    return living[Math.floor(this._random() * living.length)]!;
  }
}
