import { onTestFinished } from 'vitest';

/** Changes a row of a table until the test ends. The server and the fixtures read the same rows. */
export function rewrite<T extends object>(row: T | undefined, change: Partial<T>): void {
  const before = { ...row };
  Object.assign(row!, change);
  onTestFinished(() => void Object.assign(row!, before));
}
