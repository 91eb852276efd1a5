import type { GivenServerUnit } from '#src/battle/units/serverRecords';
import type { GivenRow } from '#src/network/messages/rooms';

const isNothing = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.values(value).every((part) => part === undefined));

/** Leaves out empty fields. */
export const lean = (record: object): object =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => !isNothing(value)));

/** Returns the row without empty fields, a quarter as long. A missing field means the same as an empty one. */
export const leanRow = (row: GivenRow): GivenRow =>
  row.map((unit) => {
    if (!unit) return null;
    const { copyIndex, more, ...fields } = unit;
    const others = { copyIndex: copyIndex === -1 ? undefined : copyIndex, more: more && lean(more) };
    // 0 is a place, too, and mustn't be left out.
    return { ...lean(fields), ...others } as GivenServerUnit;
  });
