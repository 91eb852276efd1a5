import type { Shape } from '#src/network/messages/fields';
import type { JsonObject } from './json';

/** The most letters of a text, or entries of a list or a record, that are accepted: more than any client sends. */
export const MOST_SENT = 10_000;

/** Whether all texts, lists and records in a value are within `MOST_SENT`, at any depth. */
export function isBounded(value: unknown): boolean {
  if (typeof value === 'string') return value.length <= MOST_SENT;
  if (typeof value !== 'object' || value === null) return true;
  const names = Object.keys(value);
  return names.length <= MOST_SENT && names.every((name) => isBounded(name) && isBounded(value[name as never]));
}

/** Like `isBounded`, for the body of a request. Receipts and tokens may be longer, since their platform makes them. */
export const isBoundedBody = (body: JsonObject, shape: Shape = {}): boolean =>
  Object.entries(body).every(
    ([name, value]) => (Object.hasOwn(shape, name) && shape[name]!.isLong) || isBounded(value),
  );
