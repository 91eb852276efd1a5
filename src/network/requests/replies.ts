import type { ServerReply } from '#src/network/messages/http';

/** A reply of which only `error` has been looked at. */
export type AnyReply = ServerReply & Readonly<Record<string, unknown>>;

type Kind<T> = T extends readonly unknown[]
  ? 'list'
  : T extends number
    ? 'number'
    : T extends boolean
      ? 'boolean'
      : T extends string
        ? 'string'
        : 'object';

/** The kind of every field that the type `R` promises; optional ones aren't checked. */
export type Holds<R> = { readonly [K in keyof R as object extends Pick<R, K> ? never : K]: Kind<R[K]> };

/** Null when the text is no reply at all. */
export function readReply(text: string): AnyReply | null {
  let reply: Partial<AnyReply> | null;
  try {
    reply = JSON.parse(text);
  } catch {
    return null;
  }
  return typeof reply?.error === 'number' ? (reply as AnyReply) : null;
}

export function holdsAll(reply: AnyReply, holds: Readonly<Record<string, string>>): boolean {
  return Object.entries(holds).every(([name, kind]) => kindOf(reply[name]) === kind);
}

function kindOf(value: unknown): string {
  if (value === null) return 'null';
  return Array.isArray(value) ? 'list' : typeof value;
}

const secrets = new Set(['sessionKey', 'purchaseToken']);

/** A body as text for the log. */
export function loggable(body: object): string {
  return JSON.stringify(body, (name, value) => (secrets.has(name) && value ? '***' : value));
}
