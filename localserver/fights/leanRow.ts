import type { GivenServerUnit } from '#src/battle/units/serverRecords';
import type { GivenRow } from '#src/network/messages/rooms';

const isNothing = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.values(value).every((part) => part === undefined));

/** Without what is nothing. */
export const lean = (record: object): object =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => !isNothing(value)));

/** The same row in a quarter of its length: what is missing counts as nothing. */
export const leanRow = (row: GivenRow): GivenRow =>
  row.map((unit) => {
    if (!unit) return null;
    const { copyIndex, more, ...fields } = unit;
    const others = { copyIndex: copyIndex === -1 ? undefined : copyIndex, more: more && lean(more) };
    // A place of 0 is one, too.
    return { ...lean(fields), ...others } as GivenServerUnit;
  });
