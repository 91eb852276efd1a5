import { gg } from '#src/framework/gg';

/** Reads a map that the device has stored; empty when there is none, or it can't be read. */
export function readMap<T>(key: string, store: Pick<Storage, 'getItem'> = gg.storage): Record<string, T> {
  try {
    const map: unknown = JSON.parse(store.getItem(key) ?? '{}');
    return map && typeof map === 'object' ? (map as Record<string, T>) : {};
  } catch {
    return {};
  }
}
