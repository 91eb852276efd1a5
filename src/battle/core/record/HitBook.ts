import type { Plant } from '#src/battle/units/Plant';
import type { GivenServerUnit } from '#src/battle/units/serverRecords';

/** What one hit of a skill did. */
export interface HitNumbers {
  /** The change of health; below 0 for damage. */
  hp: number;
  /** The shield that is left. */
  shield: number;
  /** The shield has taken all of it, so that a golden bell had nothing to stop. */
  isAbsorbed?: boolean;
}

/** What a running skill does to others: written down as it happens, or read where a server has worked it out. */
export class HitBook {
  readonly hits: (HitNumbers & { unit: Plant })[] = [];
  readonly silenced: Plant[] = [];
  readonly summons: { unit: Plant; info: GivenServerUnit }[] = [];
  /** Another action of the record tells this skill already, so nothing is written for it. */
  isTold = false;

  write(unit: Plant, hit: HitNumbers): void {
    this.hits.push({ unit, ...hit });
  }

  /** Takes the next hit on this unit out of the book; null when there is none. */
  read(unit: Plant): HitNumbers | null {
    const at = this.hits.findIndex((hit) => hit.unit === unit);
    return at < 0 ? null : this.hits.splice(at, 1)[0]!;
  }
}
