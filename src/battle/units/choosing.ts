import type { PlantCategories } from '#src/enums/team';
import type { Plant } from './Plant';
import { topic } from './topic';

type Fits = (unit: Plant) => boolean;

/** Whom a skill may mean: always living units, front first. */
export const choosing = topic({
  /** Its row, itself included; with a school, only the units that count as it. */
  team(school?: PlantCategories): Plant[] {
    const units = this.battle.getAlivePlants(this.isLeft);
    return school === undefined ? units : units.filter((unit) => unit.isCategories(school));
  },
  mates(school?: PlantCategories): Plant[] {
    return this.team(school).filter((unit) => unit !== this);
  },
  foes(): Plant[] {
    return this.battle.getAlivePlants(!this.isLeft);
  },

  /** Different ones, fewer when there aren't as many. */
  randomMates(count: number, fits?: Fits): Plant[] {
    return this.battle.getRandomPlant(count, { self: this, fits });
  },
  randomFoes(count: number, fits?: Fits): Plant[] {
    return this.battle.getRandomPlant(count, { isLeft: !this.isLeft, fits });
  },

  /** The next one towards the front. */
  get ahead(): Plant | null {
    return this.battle.getRightOnePlant(this);
  },
  get behind(): Plant | null {
    return this.battle.getLeftOnePlant(this);
  },
  /** From 0, the front. */
  get place(): number {
    return this.battle.getPlantIndex(this, this.isLeft);
  },
});
