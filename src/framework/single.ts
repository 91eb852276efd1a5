type Class<T> = new () => T;

const made = new Map<Class<object>, object>();

/** The game's one object of a class, made at its first use. */
export function single<T extends object>(Class: Class<T>): T {
  let instance = made.get(Class) as T | undefined;
  if (!instance) {
    instance = new Class();
    made.set(Class, instance);
  }
  return instance;
}

/** Forgets the objects that `single` has made, so that every start of the game begins with new ones. */
export const forgetSingles = (): void => made.clear();
