/** Reads a JSON text; null for an empty text and for one that isn't JSON. */
export function readJson<T>(text: string | undefined): T | null {
  try {
    return text ? (JSON.parse(text) as T) : null;
  } catch {
    return null;
  }
}
