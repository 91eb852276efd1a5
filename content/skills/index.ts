import type { PlantName } from '#src/enums/ActionPlant';
import type { SkillFacts } from './facts';
import { other } from './other';

export const skills: { readonly [K in PlantName]?: SkillFacts } = { ...other };
