import { allround } from './allround';
import { canEaters } from './canEaters';
import type { Skills } from './facts';
import { fighters } from './fighters';
import { flowers } from './flowers';
import { fruits } from './fruits';
import { ghosts } from './ghosts';
import { others } from './others';
import { shells } from './shells';
import { vegetables } from './vegetables';

export const skills: Skills = {
  ...fruits,
  ...flowers,
  ...shells,
  ...vegetables,
  ...ghosts,
  ...others,
  ...canEaters,
  ...fighters,
  ...allround,
};
