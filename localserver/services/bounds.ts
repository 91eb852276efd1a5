import type { Shape } from '#src/network/messages/fields';
import type { JsonObject } from './json';

/** Letters of a text, entries of a list or a record: more than any page sends. */
export const MOST_SENT = 10_000;

/** Are all lists and texts within bounds, wherever they stand? */
export function isBounded(value: unknown): boolean {
  if (typeof value === 'string') return value.length <= MOST_SENT;
  if (typeof value !== 'object' || value === null) return true;
  const names = Object.keys(value);
  return names.length <= MOST_SENT && names.every((name) => isBounded(name) && isBounded(value[name as never]));
}

/** The same for a request. Receipts and tokens are as long as their platform makes them. */
export const isBoundedBody = (body: JsonObject, shape: Shape = {}): boolean =>
  Object.entries(body).every(
    ([name, value]) => (Object.hasOwn(shape, name) && shape[name]!.isLong) || isBounded(value),
  );
