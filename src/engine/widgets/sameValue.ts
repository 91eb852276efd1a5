/** Equality of plain values, lists and records such as an outline or the style of a box. */
export function sameValue(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every((k) => k in b && sameValue(Reflect.get(a, k), Reflect.get(b, k)))
  );
}
