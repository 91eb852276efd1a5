import { services } from '#engine';
import { getRandomIndexByWeight, pickIndex } from '#src/framework/data/random';
import { PlantRareType } from '#src/tables/rows/rarities';

type Words = readonly [usual: readonly string[], seldom: readonly string[]];

const words: Readonly<Partial<Record<PlantRareType, Words>>> = {
  [PlantRareType.superRare]: [['欧皇附体'], ['吉星高照', '时来运转']],
  [PlantRareType.rare]: [
    ['大吉大利', '偷天换日', '吉星高照', '时来运转', '一鸣惊人'],
    ['镜花水月', '心乱如麻', '小鹿乱撞'],
  ],
  [PlantRareType.ordinary]: [
    ['镜花水月', '心乱如麻', '弄巧成拙', '非洲酋长', '小鹿乱撞'],
    ['偷天换日', '心乱如麻', '一鸣惊人'],
  ],
};

const weights = [8, 2];

/** Returns the word with which the tree foretells a draw, now and then wrongly. */
export function luckyWord(qualities: readonly number[]): string {
  const lists = words[Math.max(...qualities) as PlantRareType];
  const list = lists?.[getRandomIndexByWeight(weights)] ?? [];
  return list[pickIndex(list.length, services.random)] ?? '';
}
