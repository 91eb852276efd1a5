/** What nobody sees. */
const invisible = /[\p{C}\p{Default_Ignorable_Code_Point}\u2800]/gu;
const LONGEST = 50;

/** A text as others may get it, on one line; null when it can't be said. */
export function sayable(text: string): string | null {
  const seen = text.replace(/\s+/g, ' ').replace(invisible, '').trim();
  return seen && [...seen].length <= LONGEST ? seen : null;
}

const AT_ONCE = 2;
const SPAN = 5000;

/** Lets everybody say so much, and no more. It runs in real time, whatever the server's clock does. */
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
