import type { PlantName } from '#src/enums/ActionPlant';
import type { PlantCategories } from '#src/enums/team';

type Strength = readonly [attack: number, health: number];

/** What a form of a boss can do. */
interface Skill {
  strength: Strength;
  /** "n" marks the numbers in turn, "#" the words to colour. */
  text: string;
  /** The skill's numbers by name, in the order in which the boss's class names them. */
  numbers: Readonly<Record<string, number>>;
}

interface Form extends Partial<Skill> {
  /** What differs in levels that demand a team of one school, by that school. */
  schools?: { readonly [S in PlantCategories]?: Partial<Skill> };
}

/** A boss in its normal form. Harder forms default to the text and numbers of the one before, and more strength. */
export interface BossFacts extends Skill, Pick<Form, 'schools'> {
  name: string;
  hard?: Form;
  lunatic?: Form;
}

export type Bosses = { readonly [K in PlantName]?: BossFacts };
