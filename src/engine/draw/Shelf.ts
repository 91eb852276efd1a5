export interface Shelved {
  /** How much room it takes, in pixels. */
  readonly pixels: number;
  destroy(): void;
}

interface Place<T> {
  thing: T;
  holders: number;
  /** Room taken on the shelf while nobody holds it. */
  pixels: number;
}

/**
 * Keeps things that are made once and shared by all their holders. Things without a holder stay until together they
 * take more than `room` pixels; those without one for longest go first.
 */
export class Shelf<T extends Shelved> {
  private _places = new Map<string, Place<T>>();
  private _unheld = new Set<string>();
  private _unheldPixels = 0;

  constructor(private readonly _room: number) {}

  hold(key: string, make: () => T): T {
    let place = this._places.get(key);
    if (!place) {
      place = { thing: make(), holders: 0, pixels: 0 };
      this._places.set(key, place);
    } else if (this._unheld.delete(key)) {
      this._unheldPixels -= place.pixels;
    }
    place.holders++;
    return place.thing;
  }

  letGo(key: string): void {
    const place = this._places.get(key);
    if (!place || --place.holders > 0) return;
    place.pixels = place.thing.pixels;
    if (place.pixels === 0) {
      // Not loaded yet, or failed: the next `hold` tries again.
      this._places.delete(key);
      place.thing.destroy();
      return;
    }
    this._unheld.add(key);
    this._unheldPixels += place.pixels;
    for (const oldest of this._unheld) {
      if (this._unheldPixels <= this._room) return;
      this._drop(oldest);
    }
  }

  /** Frees all that nobody holds. */
  clear(): void {
    for (const key of this._unheld) this._drop(key);
  }

  private _drop(key: string): void {
    const { thing, pixels } = this._places.get(key)!;
    this._unheld.delete(key);
    this._places.delete(key);
    this._unheldPixels -= pixels;
    thing.destroy();
  }
}
