import type { Skills } from './facts';
import { flowers } from './flowers';
import { fruits } from './fruits';
import { ghosts } from './ghosts';
import { others } from './others';
import { shells } from './shells';

export const skills: Skills = { ...fruits, ...flowers, ...shells, ...ghosts, ...others };
