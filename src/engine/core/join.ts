import type { Component } from './Component';

type All<T> = T extends readonly [infer First, ...infer Rest] ? First & All<Rest> : unknown;
type Wide<C extends abstract new (...args: never) => object, T> = Omit<C, 'prototype'> &
  (new (
    ...args: ConstructorParameters<C>
  ) => InstanceType<C> & All<T>);

/**
 * One wide class whose topics lie in files that don't know each other: the core class holds all state, a topic is a
 * plain object of methods, getters and setters whose `this` is the whole class. They stand on the prototype, so
 * subclasses override them and call `super`. `topicOf` makes the topics.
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

/**
 * `this` in a topic: the whole class, of whose state the topic can only write its own fields. (`Omit` would need the
 * names of a class that is still being joined, and only what is a `Component` by type can be passed on as one.)
 */
type Seen<Whole, Core, Own extends keyof Core> = {
  [Name in keyof Whole as Exclude<Name, keyof Core>]: Whole[Name];
} & Readonly<Core> &
  Pick<Core, Own> &
  (Core extends Component ? Component : unknown);

interface Topic<Whole, Core> {
  <T extends object>(methods: T & ThisType<Seen<Whole, Core, never>>): T;
  <Own extends keyof Core, T extends object>(own: readonly Own[], methods: T & ThisType<Seen<Whole, Core, Own>>): T;
}

/** Makes topics. Each reads everything, and writes the fields that it names: `topic(['count'], { … })`. */
export const topicOf = <Whole, Core>(): Topic<Whole, Core> =>
  ((first: object, methods = first) => methods) as Topic<Whole, Core>;
