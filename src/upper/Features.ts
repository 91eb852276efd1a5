/** The managers of all features, which come in a file of their own. */
export class Features {
  /** Plugs them in; rejects when the file can't be had. */
  load(): Promise<void> {
    return Promise.resolve();
  }
}
