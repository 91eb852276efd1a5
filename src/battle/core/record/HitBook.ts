import type { Plant } from '#src/battle/units/Plant';

/** What one hit of a skill did. */
export interface HitNumbers {
  /** The change of health; below 0 for damage. */
  hp: number;
  /** The shield that is left. */
  shield: number;
}

/** What a skill does to each unit that it reaches, hit by hit. */
export class HitBook {
  private readonly _hits = new Map<Plant, HitNumbers[]>();
  private readonly _read = new Map<Plant, number>();

  /** `isPlayed`: the numbers stand fixed and are read; otherwise they are written down. */
  constructor(readonly isPlayed: boolean) {}

  write(unit: Plant, hp: number, shield: number): void {
    const hits = this._hits.get(unit);
    if (hits) hits.push({ hp, shield });
    else this._hits.set(unit, [{ hp, shield }]);
  }

  /** The next hit on this unit; nothing happens to one that isn't in the book. */
  read(unit: Plant): HitNumbers {
    const at = this._read.get(unit) ?? 0;
    this._read.set(unit, at + 1);
    return this._hits.get(unit)?.[at] ?? { hp: 0, shield: unit.getProtectHP() };
  }

  get hits(): ReadonlyMap<Plant, readonly HitNumbers[]> {
    return this._hits;
  }
}
