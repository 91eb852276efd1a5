/** Numbers and their texts count as equal: the tables hold both. */
export const isSame = (a: unknown, b: unknown) => a === b || String(a) === String(b);

/** Returns a deep copy of a value that JSON can hold. */
export function clone<T>(value: T): T {
  return value === undefined ? value : JSON.parse(JSON.stringify(value));
}

/** Reads lists of ids by key, which the server keeps as JSON texts. One that can't be read is empty. */
export function readIdLists(map: unknown): Record<string, number[]> {
  const read = (list: unknown): number[] => {
    try {
      const ids: unknown = typeof list === 'string' ? JSON.parse(list) : list;
      return Array.isArray(ids) ? ids.map(Number) : [];
    } catch {
      return [];
    }
  };
  return Object.fromEntries(Object.entries(map ?? {}).map(([key, list]) => [key, read(list)]));
}

/** Merges counts that only grow, the higher one of each: a reply that arrives late takes nothing back. */
export function higherCounts<T extends Readonly<Record<string, number | string>>>(known: T, told: T): T {
  const grown = Object.entries(told).filter(([key, count]) => Number(count) > Number(known[key] ?? 0));
  return { ...known, ...Object.fromEntries(grown) };
}

/** Merges lists of ids that only grow: a reply that arrives late takes nothing back. */
export function longerLists(
  known: Readonly<Record<string, readonly number[]>>,
  told: Readonly<Record<string, readonly number[]>>,
): Record<string, readonly number[]> {
  const grown = Object.entries(told).map(([key, ids]) => [key, [...new Set([...(known[key] ?? []), ...ids])]]);
  return { ...known, ...Object.fromEntries(grown) };
}

export function removeNum(list: (number | string)[], value: number | string): void {
  const index = list.findIndex((other) => isSame(other, value));
  if (index >= 0) list.splice(index, 1);
}

/** Compares two lists of numbers for sorting: their first difference decides, and the lower number comes first. */
export function compareLists(a: readonly number[], b: readonly number[]): number {
  const at = a.findIndex((value, i) => value !== b[i]);
  return at < 0 ? 0 : a[at]! - b[at]!;
}
