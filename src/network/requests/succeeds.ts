/** Awaits what reports its end with one of two callbacks: true if `done` was called, false if `fail` was. */
export const succeeds = (act: (done: () => void, fail: () => void) => void): Promise<boolean> =>
  new Promise((resolve) =>
    act(
      () => resolve(true),
      () => resolve(false),
    ),
  );
