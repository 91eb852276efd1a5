import { statfsSync } from 'node:fs';

/** No change begins with fewer free bytes than this, which is more than any change writes. */
const RESERVE = 64 * 1024 * 1024;
/** Free bytes needed on top of `RESERVE` for each change that is still being written. */
const ROOM_FOR_ONE = 1024 * 1024;

/** Thrown when the disk has no room for a change. Nothing was changed, so the same request can be sent again later. */
export class DiskFull extends Error {
  constructor() {
    super('The disk is full.');
  }
}

/** The disk with the players' records. A failed write would end the server, so none begins that may lack space. */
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

  /** Carries out the change, or throws `DiskFull`: changes that are still being written need room, too. */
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
