import { CHAT_LENGTH, ChatType } from '#src/network/messages/chat';

/** Characters that are invisible. */
const invisible = /[\p{C}\p{Default_Ignorable_Code_Point}\u2800]/gu;

/** Returns a chat text on one line, without invisible characters; null if it is empty or too long. */
export function sayable(text: string): string | null {
  const seen = text.replace(/\s+/g, ' ').replace(invisible, '').trim();
  return seen && [...seen].length <= CHAT_LENGTH ? seen : null;
}

/** In milliseconds of real time, not of the server's clock. */
const SPAN = 5000;
/** The most texts of a sender within `SPAN`. */
const TEXTS = 2;
/**
 * The most private messages within `SPAN`. These are emojis: each tap sends one, and both players see one every two
 * seconds. With a lower limit, the opponent would miss some that the sender sees.
 */
const EMOJIS = 20;

/** Limits how much each sender says in a chat. */
export class Patience {
  private readonly _said = new Map<string, number[]>();

  allows(userId: string, chat: ChatType, now = performance.now()): boolean {
    for (const [name, times] of this._said) if (times.at(-1)! <= now - SPAN) this._said.delete(name);
    const who = `${userId}/${chat}`;
    const lately = (this._said.get(who) ?? []).filter((time) => time > now - SPAN);
    if (lately.length >= (chat === ChatType.private ? EMOJIS : TEXTS)) return false;
    this._said.set(who, [...lately, now]);
    return true;
  }
}
