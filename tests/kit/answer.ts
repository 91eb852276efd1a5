import { plug, type Upper } from '#src/upper/index';
import { owners } from '#src/upper/owners';

export type Answers = { [Name in keyof Upper]?: Partial<Upper[Name]> };

/** Plugs in owners that give these answers; all their others stay empty. */
export function answer(answers: Answers): void {
  for (const [name, members] of Object.entries(answers)) {
    plug({ [name]: Object.assign(new owners[name as keyof Upper](), members) });
  }
}
