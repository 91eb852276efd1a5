import type { PlantCategories } from '#src/enums/team';
import type { Plant } from './Plant';
import { topic } from './topic';

type Fits = (unit: Plant) => boolean;

/** The units that a skill can choose from: always living ones, the front first. */
export const choosing = topic({
  /** The units of its row, itself included; with a school, only those that belong to it. */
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

  /** Draws different units of its row, itself left out; fewer when there aren't as many. */
  randomMates(count: number, fits?: Fits): Plant[] {
    return this.battle.getRandomPlant(count, { self: this, fits });
  },
  randomFoes(count: number, fits?: Fits): Plant[] {
    return this.battle.getRandomPlant(count, { isLeft: !this.isLeft, fits });
  },

  /** The next unit towards the front. */
  get ahead(): Plant | null {
    return this.battle.getRightOnePlant(this);
  },
  get behind(): Plant | null {
    return this.battle.getLeftOnePlant(this);
  },
  /** The unit's place in its row, from 0, the front. */
  get place(): number {
    return this.battle.getPlantIndex(this, this.isLeft);
  },
});
