import type { EmojiClientRow } from '#src/tables/rows/player';

export class Emoji {
  /** An opponent that is a robot may react to the death of a unit. */
  triggerEmoji(_emoji: number, _fallen: object): void {}
  showEmoji(_isOwnSide: boolean, _row: EmojiClientRow | null): void {}
}
