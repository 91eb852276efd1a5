/** Anything that can be destroyed; callbacks that it owns are dropped silently then. */
export interface Mortal {
  readonly isValid: boolean;
}

/** Returns a callback that calls `done` at most once, and never after `owner` is destroyed. */
export function once<A extends unknown[]>(
  done: ((...values: A) => void) | null | undefined,
  owner?: Mortal | null,
): (...values: A) => void {
  let open = true;
  return (...values) => {
    if (!open) return;
    open = false;
    if (owner && !owner.isValid) return;
    done?.(...values);
  };
}
