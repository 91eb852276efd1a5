import { statfsSync } from 'node:fs';

/** More than a change writes. */
const RESERVE = 64 * 1024 * 1024;

/** Nothing has been done: whoever asked may ask again later. */
export class DiskFull extends Error {
  constructor() {
    super('The disk is full.');
  }
}

/** Where players' records lie. A write that fails would end the server, so none is begun that may find no room. */
export class Disk {
  private _wasFull = false;

  constructor(private readonly _folder: string) {}

  /** In bytes. */
  get free(): number {
    const { bavail, bsize } = statfsSync(this._folder);
    return bavail * bsize;
  }

  get isFull(): boolean {
    const isFull = this.free < RESERVE;
    if (isFull !== this._wasFull)
      console.error(
        isFull ? `The disk of "${this._folder}" is full: nothing more is kept.` : 'The disk has room again.',
      );
    this._wasFull = isFull;
    return isFull;
  }
}
