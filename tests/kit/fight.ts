import { onTestFinished } from 'vitest';
import { towerBossConfig, towerBossSkillConfig } from '#content/modes/tower/units';
import { sheets } from '#content/sheets';
import { seededRandom, setErrorHandler } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { type BattleOptions, Phase } from '#src/battle/core/BattleState';
import type { BattleEvent } from '#src/battle/core/events';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld, type WorldChanges } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import type { BattleTables } from '#src/battle/core/World';
import { kinds } from '#src/battle/plants/kinds';
import type { Plant } from '#src/battle/units/Plant';
import type { Lineup, UnitRecord } from '#src/battle/units/records';
import type { PlantName } from '#src/enums/ActionPlant';
import type { RoundResult } from '#src/enums/RoundResult';

/** A unit by name, with what matters of its record: `'hg'`, or `{ hg: { cultivateLV: 3 } }`. */
export type UnitSpec = PlantName | { readonly [K in PlantName]?: Omit<UnitRecord, 'name'> } | null;

export interface FightSpec extends BattleOptions {
  left?: readonly UnitSpec[];
  right?: readonly UnitSpec[];
  seed?: number;
  /** What differs from the plain world, also within its parts. */
  world?: WorldChanges;
}

let tables: BattleTables | null = null;

const recordOf = (unit: UnitSpec): UnitRecord | null => {
  if (!unit || typeof unit === 'string') return unit && { name: unit };
  const [[name, record]] = Object.entries(unit) as [[PlantName, Omit<UnitRecord, 'name'>]];
  return { name, ...record };
};

export const lineup = (units: readonly UnitSpec[]): Lineup => units.map(recordOf);

/** Two rows without a screen. Time is stepped by hand, chance comes from the seed, and any fault fails the test. */
export class FightWorld {
  readonly battle: Battle;
  readonly fight: Fight;
  result: RoundResult | null = null;
  readonly faults: unknown[] = [];

  constructor({ left = [], right = [], seed = 1, world, ...options }: FightSpec) {
    tables ??= battleTables(sheets, { towerBosses: towerBossConfig, towerSkills: towerBossSkillConfig });
    this.battle = new Battle(plainWorld({ tables, kinds, random: seededRandom(seed) }, world), options);
    this.battle.setRow(lineup(left), true);
    this.battle.setRow(lineup(right), false);
    this.fight = new Fight(this.battle);
  }

  /** The unit at a place, from 0. */
  unit(place: number, isLeft = true): Plant {
    const unit = this.battle.getAllPlants(isLeft)[place];
    if (!unit) throw new Error(`nobody stands at ${place}`);
    return unit;
  }

  /** Plays the whole fight at once, and returns its result. */
  play(): RoundResult {
    this.fight.start((result) => {
      this.result = result;
    });
    this.battle.clock.finish(3600);
    if (this.result === null) throw new Error('the fight never ended');
    return this.result;
  }

  /** Begins a preparation, in which skills react to events; `run` goes on until nothing is due. */
  prepare(): this {
    this.battle.phase = Phase.prepare;
    return this;
  }
  /** Begins a fight in which nobody strikes unless the test says so. */
  stand(): this {
    this.battle.phase = Phase.fight;
    return this;
  }
  run(): void {
    this.battle.clock.finish(this.battle.clock.now + 3600);
  }
  /** Raises an event and waits for all that it sets off. */
  tell(event: BattleEvent, isLeft = true): void {
    this.battle.PlantEvent(event, isLeft);
    this.run();
  }
  /** Returns a list to which all events are added that the units hear from now on. */
  events(): BattleEvent[] {
    const heard: BattleEvent[] = [];
    const { world } = this.battle;
    const { tell } = world;
    world.tell = (what, ...facts) => {
      if (what === 'event') heard.push(facts[0] as BattleEvent);
      tell(what, ...facts);
    };
    return heard;
  }

  /** Name, health and attack of the units that are left. */
  board(isLeft = true): string {
    return this.battle
      .getAlivePlants(isLeft)
      .map((unit) => `${unit.name} ${unit.getHp()}/${unit.getAtt()}`)
      .join(', ');
  }
}

/** Gives a unit skill numbers of the test's own, whatever the tables say. */
export function withNumbers(unit: Plant, s: Readonly<Record<string, number>>, M = 0): void {
  for (const [name, value] of Object.entries({ s, M })) Object.defineProperty(unit, name, { value });
}

export function fight(spec: FightSpec = {}): FightWorld {
  const made = new FightWorld(spec);
  setErrorHandler((error) => made.faults.push(error));
  onTestFinished(() => {
    setErrorHandler(null);
    if (made.faults.length > 0) throw made.faults[0];
  });
  return made;
}
