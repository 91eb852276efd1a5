/** What can be destroyed; whoever waits for it ends silently with it. */
export interface Mortal {
  readonly isValid: boolean;
}

/** `done` runs at most once, and never after `owner` is destroyed. */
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
