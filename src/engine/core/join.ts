type All<T> = T extends readonly [infer First, ...infer Rest] ? First & All<Rest> : unknown;
type Wide<C extends abstract new (...args: never) => object, T> = Omit<C, 'prototype'> &
  (new (
    ...args: ConstructorParameters<C>
  ) => InstanceType<C> & All<T>);

/**
 * One wide class whose topics lie in files that don't know each other: the core class holds all state, a topic is a
 * plain object of methods, getters and setters whose `this` is the whole class. They stand on the prototype, so
 * subclasses override them and call `super`.
 */
export function join<C extends abstract new (...args: never) => object, T extends object[]>(
  Core: C,
  ...topics: T
): Wide<C, T> {
  abstract class Joined extends (Core as unknown as abstract new () => object) {}
  for (const topic of topics)
    for (const [name, member] of Object.entries(Object.getOwnPropertyDescriptors(topic))) {
      if (name in Joined.prototype) throw new Error(`two topics have a ${name}`);
      Object.defineProperty(Joined.prototype, name, { ...member, enumerable: false });
    }
  return Joined as unknown as Wide<C, T>;
}
