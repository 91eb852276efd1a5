/** Stands between a caller and the ads: which units are tried, and in which order. */
export interface AdRule<R> {
  /** Units of this channel are passed over. */
  addFilter(channel: string): void;
  removeFilter(channel: string): void;
  preload(request?: R): void;
  show(request: R): void;
}

/** A rule for ads that can be taken off the screen. */
export interface LastingAdRule<R> extends AdRule<R> {
  closeAll(): void;
}

/** For runtimes that choose the unit themselves: passes every call on as it is. */
export const passOn = <R>(load: (request: R) => void, show: (request: R) => void): AdRule<R> => ({
  addFilter() {},
  removeFilter() {},
  preload: (request = {} as R) => load(request),
  show,
});
