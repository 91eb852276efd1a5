import type { EmojiClientRow } from '#src/tables/rows/player';

export class Emoji {
  showEmoji(_isOwnSide: boolean, _row: EmojiClientRow | null): void {}
}
