import type { EmojiClientRow } from '#src/tables/rows/player';

/** What the chat asks of the ranked room. It puts itself in when it is built. */
export interface Neighbours {
  emojiMgr: { showEmoji(isOwnSide: boolean, row: EmojiClientRow | null): void };
}

export const neighbours: Neighbours = { emojiMgr: { showEmoji() {} } };
