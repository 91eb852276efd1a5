/** The `getInstance` of a class of which the game has one: made at its first use. */
export function single<T>(make: () => T): () => T {
  let instance: T | undefined;
  return () => (instance ??= make());
}
