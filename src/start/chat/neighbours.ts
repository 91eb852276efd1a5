import type { Notice } from '#src/network/proto/messages';
import type { EmojiClientRow } from '#src/tables/rows/player';

/** The bar over which notices scroll. */
export interface NoticeBar {
  /** False while it shows another notice. Else `done` runs once, at once when there is nothing to show. */
  showNotice(notice: Notice, visible: boolean, done: () => void): boolean;
  show(): void;
  hide(): void;
}

/** What the chat asks of the ranked room. It puts itself in when it is built. */
export interface Neighbours {
  emojiMgr: { showEmoji(isOwnSide: boolean, row: EmojiClientRow | null): void };
}

export const neighbours: Neighbours = { emojiMgr: { showEmoji() {} } };
