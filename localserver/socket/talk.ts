import { CHAT_LENGTH } from '#src/network/messages/chat';

/** Characters that are invisible. */
const invisible = /[\p{C}\p{Default_Ignorable_Code_Point}\u2800]/gu;

/** Returns a chat text on one line, without invisible characters; null if it is empty or too long. */
export function sayable(text: string): string | null {
  const seen = text.replace(/\s+/g, ' ').replace(invisible, '').trim();
  return seen && [...seen].length <= CHAT_LENGTH ? seen : null;
}

const AT_ONCE = 2;
const SPAN = 5000;

/** Allows each sender `AT_ONCE` messages within `SPAN` milliseconds of real time, not of the server's clock. */
export class Patience {
  private readonly _said = new Map<string, number[]>();

  allows(who: string, now = performance.now()): boolean {
    for (const [name, times] of this._said) if (times.at(-1)! <= now - SPAN) this._said.delete(name);
    const lately = (this._said.get(who) ?? []).filter((time) => time > now - SPAN);
    if (lately.length >= AT_ONCE) return false;
    this._said.set(who, [...lately, now]);
    return true;
  }
}
