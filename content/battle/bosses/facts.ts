import type { PlantName } from '#src/enums/ActionPlant';
import type { PlantCategories } from '#src/enums/team';

type Strength = readonly [attack: number, health: number];

/** What a form of a boss can do. */
interface Skill {
  strength: Strength;
  /** "n" marks the numbers in turn, "#" the words to colour. */
  text: string;
  /** By name, in the order in which the kind names them. */
  numbers: Readonly<Record<string, number>>;
}

interface Form extends Partial<Skill> {
  /** Where a level demands a team of this school. */
  schools?: { readonly [S in PlantCategories]?: Partial<Skill> };
}

/** A boss as its normal form is. What the worse ones don't say they have from the one before, with more strength. */
export interface BossFacts extends Skill, Pick<Form, 'schools'> {
  name: string;
  hard?: Form;
  lunatic?: Form;
}

export type Bosses = { readonly [K in PlantName]?: BossFacts };
