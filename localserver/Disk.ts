import { statfsSync } from 'node:fs';

/** More than a change writes. */
const RESERVE = 64 * 1024 * 1024;
/** Besides, for each change that is under way. */
const ROOM_FOR_ONE = 1024 * 1024;

/** Nothing has been done: whoever asked may ask again later. */
export class DiskFull extends Error {
  constructor() {
    super('The disk is full.');
  }
}

/** Where players' records lie. A write that fails would end the server, so none is begun that may find no room. */
export class Disk {
  private _wasFull = false;
  private _underWay = 0;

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

  /** What is still under way takes its room, too. */
  async keep<T>(change: () => Promise<T>): Promise<T> {
    if (this.isFull || this.free < RESERVE + this._underWay * ROOM_FOR_ONE) throw new DiskFull();
    this._underWay++;
    try {
      return await change();
    } finally {
      this._underWay--;
    }
  }
}
