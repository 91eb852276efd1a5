import type { Skills } from './facts';
import { flowers } from './flowers';
import { others } from './others';
import { shells } from './shells';

export const skills: Skills = { ...flowers, ...shells, ...others };
