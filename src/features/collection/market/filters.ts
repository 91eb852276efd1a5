import { type MarketFilterEntry, MarketFilterType } from '#src/enums/market';
import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { PlantRareType } from '#src/tables/rows/rarities';

export const ALL = '全部';

/** One row of the filter; the first choice of each is "all". */
export interface FilterGroup {
  caption: string;
  type: Exclude<MarketFilterType, MarketFilterType.Plant>;
  choices: readonly (readonly [word: string, data: MarketFilterEntry['data']])[];
}

const { Almighty, Cai, Flower, Ghost, Guo, Ke, Other } = PlantCategories;
const { ordinary, rare, superRare } = PlantRareType;

export const filterGroups: readonly FilterGroup[] = [
  {
    caption: '派系',
    type: MarketFilterType.Px,
    choices: [Other, Guo, Flower, Ke, Cai, Ghost, Almighty].map((school) => [PlantCategoriesName[school]!, school]),
  },
  {
    caption: '品阶',
    type: MarketFilterType.Pj,
    choices: [
      ['1~3阶', [1, 3]],
      ['4~6阶', [4, 6]],
    ],
  },
  {
    caption: '稀有度',
    type: MarketFilterType.Rare,
    choices: [
      ['普通', ordinary],
      ['稀有', rare],
      ['超稀有', superRare],
    ],
  },
  {
    caption: '星级',
    type: MarketFilterType.starLevel,
    choices: [
      ['0~5星', [0, 5]],
      ['6~10星', [6, 10]],
      ['10~15星', [11, 15]],
    ],
  },
];

/** Returns which choice of the group is set among the entries, counted from 1; 0 for none. */
export function chosenIn({ choices, type }: FilterGroup, entries: readonly MarketFilterEntry[]): number {
  const data = entries.find((entry) => entry.type === type)?.data;
  return data === undefined ? 0 : choices.findIndex(([, choice]) => String(choice) === String(data)) + 1;
}

/**
 * Returns the entries with `data` as the choice of this type, or without one if it is undefined. Types that were chosen
 * first stay first.
 */
export function withEntry(
  entries: readonly MarketFilterEntry[],
  type: MarketFilterType,
  data: MarketFilterEntry['data'] | undefined,
): MarketFilterEntry[] {
  if (data === undefined) return entries.filter((entry) => entry.type !== type);
  const entry = { type, data } as MarketFilterEntry;
  const isThere = entries.some((other) => other.type === type);
  return isThere ? entries.map((other) => (other.type === type ? entry : other)) : [...entries, entry];
}
