import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import type { CardEnergyRow, CardHelpRow, CardLevelRow } from '#src/tables/rows/index';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { CardConfigRow, UpStarRow } from '#src/tables/server/index';
import { perLevel } from './levels';
import { minionCards } from './minions';
import { plants, strengthColumns, ways } from './plants';
import { skills } from './skills/index';

const qualities = [PlantRareType.ordinary, PlantRareType.rare, PlantRareType.superRare] as const;

/** 1 for plants that can be picked from a list; 0 for those of the season, which can't. */
const choosable = (way: readonly number[]) => (way.includes(10) ? 0 : 1);

const plantCards: readonly CardLevelRow[] = plants.map((plant) => ({
  cardID: plant.id,
  cardName: plant.name,
  cardType: plant.school,
  rank: plant.tier,
  quality: plant.quality,
  weight: 100,
  lock: 0,
  itemtype: 1,
  skillID: plant.id,
  talentID: skills[plant.key]?.talent ? plant.id : 0,
  ascendLv: plant.quality,
  way: ways(plant).join('|'),
  Choose: choosable(ways(plant)),
  DefaultValidCount: 3,
  ...strengthColumns('attackhp', plant),
}));

export const cardSheet: readonly CardLevelRow[] = [...plantCards, ...minionCards];

export const cardConfig: readonly CardConfigRow[] = plants.map((plant) => ({
  id: plant.id,
  name: plant.name,
  type: plant.school,
  rank: plant.tier,
  quality: plant.quality,
  way: ways(plant).join('|'),
  wayArray: ways(plant),
  choose: choosable(ways(plant)),
  ...strengthColumns('attackHp', plant),
}));

const copies = [1, 2, 3, 4, 5, 6, 8, 10, 12, 15, 18, 22, 26, 32, 40];

/** What the next star takes, one row a quality. Rare copies are hard to find, so fewer of them are needed. */
export const upStarConfig: readonly UpStarRow[] = qualities.map((id) => ({
  id,
  ...perLevel('lvUpCoin', (level) => (level === 16 ? -1 : 100 * id * level * Math.ceil(level / 3))),
  ...perLevel('lvUpCard', (level) => (level === 16 ? -1 : Math.ceil((copies[level - 1]! * 2) / id))),
}));

/**
 * Energy for a school's bond. The rows of rank 0 say what a unit itself brings, those of its tier what each merged copy
 * adds.
 */
export const cardEnergySheet: readonly CardEnergyRow[] = [0, 1, 2, 3, 4, 5, 6].flatMap((rank) =>
  qualities.map((quality) => ({
    rank,
    quality,
    ...perLevel('energy', (level) =>
      rank === 0 ? 10 * quality + 2 * (level - 1) : Math.ceil((rank * quality + level) / 2),
    ),
  })),
);

/** Units that a bond needs, at every level: if higher ones needed more, merging or raising units could end it. */
const BONDED = 2;

const synergies = [
  { name: '初聚', energy: 20, strength: '1|1' },
  { name: '同心', energy: 60, strength: '2|3' },
  { name: '繁盛', energy: 120, strength: '4|6' },
  { name: '共鸣', energy: 200, strength: '7|10' },
];

const { Guo, Flower, Ke, Cai, Ghost } = PlantCategories;

export const cardHelpSheet: readonly CardHelpRow[] = [Guo, Flower, Ke, Cai, Ghost].flatMap((school) =>
  synergies.map(({ name, energy, strength }, i) => ({
    CardTypr: school,
    lvHelp: i + 1,
    HelpEnergy: energy,
    Help: BONDED,
    AttackHp: strength,
    HelpName: `${PlantCategoriesName[school]}${name}`,
    HelpInfo: `至少${BONDED}个${PlantCategoriesName[school]}精灵：战斗开始时攻击+#n#，生命+#n#`,
  })),
);
