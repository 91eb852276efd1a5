import { PlantCategories } from '#src/enums/team';
import type { Wish } from './planner';

/** How somebody plays: for five kinds of a school, or without a plan. */
export interface Style {
  school: PlantCategories | null;
  wish: Wish | null;
}

const { Cai, Flower, Ghost, Guo, Ke } = PlantCategories;

/** Two rows of each school, front to back. */
export const plans: readonly (Style & { wish: Wish })[] = [
  { school: Guo, wish: ['rsg', 'pear', 'taozi', 'ganzhe', 'grape'] },
  { school: Guo, wish: ['ganzhe', 'juzi', 'blueberry', 'apple', 'rsg'] },
  { school: Ke, wish: ['jianguo', 'youzi', 'pineapple', 'nut', 'boatfruited'] },
  { school: Ke, wish: ['walnut', 'youzi', 'yezi', 'longan', 'nut'] },
  { school: Cai, wish: ['cabbage', 'spinach', 'potato', 'dacong', 'dasuan'] },
  { school: Cai, wish: ['Rluobo', 'broccoli', 'yangcong', 'cabbage', 'gtMachine'] },
  { school: Ghost, wish: ['mandela', 'convallaria', 'lucidum', 'baiwuchang', 'seaweed'] },
  { school: Ghost, wish: ['mandela', 'pansy', 'baiwuchang', 'crystalFlower', 'seaweed'] },
  { school: Flower, wish: ['pugongying', 'nepenthe', 'violet', 'baihe', 'yinghua'] },
  { school: Flower, wish: ['lotus', 'hxc', 'violet', 'youlan', 'qsh'] },
];

/** All styles of rivals: half of the rivals have one of the plans, the other half play without one. */
export const styles: readonly Style[] = [...plans, ...plans.map(() => ({ school: null, wish: null }))];
