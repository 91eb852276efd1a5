/** Numbers and their texts count as equal: the tables hold both. */
export const isSame = (a: unknown, b: unknown) => a === b || String(a) === String(b);

/** A deep copy of what JSON carries. */
export function clone<T>(value: T): T {
  return value === undefined ? value : JSON.parse(JSON.stringify(value));
}

/** Lists of ids by key, as the server keeps them: each is the JSON text of its list. What can't be read is empty. */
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

export function removeNum(list: (number | string)[], value: number | string): void {
  const index = list.findIndex((other) => isSame(other, value));
  if (index >= 0) list.splice(index, 1);
}
