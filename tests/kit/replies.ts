import type { RequestPath, Told } from '#src/network/messages/requests/index';

type Some<T> = T extends readonly (infer E)[]
  ? readonly Some<E>[] | null
  : T extends object
    ? { readonly [K in keyof T]?: Some<T[K]> } | null
    : T extends number
      ? number | string | null
      : T | null;

/**
 * What a test's server says: as much of a reply as matters, with values as careless as a server's. Without an `error` it
 * is a good one.
 */
export type Answer<P extends RequestPath> = { readonly [K in keyof Told<P>]?: Some<Told<P>[K]> } & {
  error?: number;
  msg?: string;
  bookedAt?: number;
};
