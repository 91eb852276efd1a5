/** Jobs that run one after the other, in the order in which they came. */
export class Line {
  private _last: Promise<unknown> = Promise.resolve();

  run<T>(job: () => Promise<T>): Promise<T> {
    const next = this._last.then(job);
    this._last = next.catch(() => {});
    return next;
  }
}
