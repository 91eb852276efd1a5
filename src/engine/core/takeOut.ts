/** Removes one entry from a list, if it is there. */
export function takeOut<T>(list: T[] | undefined, entry: T): void {
  const at = list?.indexOf(entry) ?? -1;
  if (at >= 0) list?.splice(at, 1);
}
