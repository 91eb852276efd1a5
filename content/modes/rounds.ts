import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { NoviceLevelRow, RoundRow, TrainingRow } from '#src/tables/rows/index';

/** How often the shop offers plants of each tier. A new tier opens every second round, and comes rarely at first. */
function tierWeights(highest: number) {
  const weight = (tier: number) => (tier > highest ? 0 : tier === highest && highest > 1 ? 40 : 100);
  return { rank1: weight(1), rank2: weight(2), rank3: weight(3), rank4: weight(4), rank5: weight(5), rank6: weight(6) };
}

function round(number: number): RoundRow {
  const cardLV = Math.min(6, Math.ceil(number / 2));
  return {
    round: number,
    sunNum: 10,
    shopNum: number < 3 ? 3 : number < 5 ? 4 : 5,
    foodNum: number < 6 ? 1 : 2,
    cardLV,
    faildLose: number < 4 ? 1 : number < 8 ? 2 : 3,
    deadLose: number < 8 ? 0 : 1,
    WinSun: 0,
    WaitTime: 60,
    ...tierWeights(cardLV),
  };
}

const rounds = (count: number, changes: Partial<RoundRow> = {}): readonly RoundRow[] =>
  Array.from({ length: count }, (_, i) => ({ ...round(i + 1), ...changes }));

export const adventureRounds = rounds(15);
/** The round from which on a draw costs a life, so that every room comes to its end. */
const LATE = 12;
export const rankedRounds = rounds(15, { WaitTime: 45, WinSun: 2 }).map((row) => ({
  ...row,
  deadLose: row.round < LATE ? 0 : 1,
}));
export const qualifierRounds = rounds(15, { WaitTime: 0 });

/**
 * The columns that say what the shop offers: players who bring a lineup that was built before find every place and tier
 * open.
 */
const open = ({ cardLV, foodNum, shopNum, ...last }: RoundRow): Partial<RoundRow> => ({
  cardLV,
  foodNum,
  shopNum,
  rank1: last.rank1,
  rank2: last.rank2,
  rank3: last.rank3,
  rank4: last.rank4,
  rank5: last.rank5,
  rank6: last.rank6,
});
export const finalsRounds = rounds(10, { ...open(round(15)), sunNum: 15, WaitTime: 60 });
/** Five lives last for four to six of these rounds. */
export const arenaRounds = rounds(12, { ...open(round(15)), WaitTime: 60 }).map((row) => ({
  ...row,
  faildLose: row.round < 4 ? 1 : row.round < 6 ? 2 : 3,
  deadLose: row.round < 5 ? 0 : 1,
}));

const team = (...units: [unit: PlantName, copies: number][]) =>
  units.map(([unit, copies]) => `${ActionPlant[unit]},${copies}`).join('|');

export const trainingSheet: readonly TrainingRow[] = [
  { name: '稻草人', units: team(['strawberry', 1], ['potato', 1], ['baoCai', 1]), each: '0,0' },
  { name: '园丁学徒', units: team(['sunFlower', 1], ['jianguo', 2], ['corn', 2], ['hxc', 1]), each: '1,2' },
  {
    name: '老园丁',
    units: team(['yangcong', 3], ['pineapple', 2], ['spark', 3], ['qiezi', 2], ['waterMelon', 3]),
    each: '4,6',
  },
  {
    name: '森林守卫',
    units: team(['danangua', 4], ['liulian', 4], ['shirenhua', 4], ['whiteMG', 3], ['qsh', 4]),
    each: '10,14',
  },
  {
    name: '神树长老',
    units: team(['lianhua', 6], ['spider', 6], ['Rluobo', 6], ['dacong', 6], ['lotus', 6]),
    each: '25,35',
  },
].map(({ name, units, each }, i) => ({
  id: i + 1,
  name,
  icon: String(i + 1),
  team: units,
  power: units.replace(/[^|]+/g, each),
}));

/** A unit of a preset lineup: id, merged copies, level. */
const cell = (unit: PlantName) => `${ActionPlant[unit]}|0|1`;
const offer = (...units: PlantName[]) => units.map((unit) => `${ActionPlant[unit]}|1`).join(';');

export const noviceLevelSheet: readonly NoviceLevelRow[] = [
  {
    ID: 101,
    Tips: '#甘稻夫#上场后，每次开战前都会为果系伙伴加油。',
    Description: '用#甘稻夫#为果系伙伴增加#10点#属性',
    UpGoal: 10,
    SunNum: 30,
    Team1: cell('apple'),
    Team2: '',
    Team3: '',
    Team4: cell('blueberry'),
    Team5: cell('juzi'),
    Sell: offer('ganzhe', 'apple', 'grape'),
    Reward: '1|1|50',
  },
  {
    ID: 102,
    Tips: '每买下一个#苹果#，#桃太郎#都会干劲十足。',
    Description: '让#桃太郎#变强#3次#',
    UpGoal: 3,
    SunNum: 30,
    Team1: cell('taozi'),
    Team2: '',
    Team3: '',
    Team4: '',
    Team5: '',
    Sell: offer('apple', 'rsg', 'blueberry'),
    Reward: '1|1|50',
  },
  {
    ID: 103,
    Tips: '每买下一个#苹果#，#芭乐老祖#都会吸收商店里一个精灵的力量。',
    Description: '让#芭乐老祖#吸收#2次#',
    UpGoal: 2,
    SunNum: 30,
    Team1: cell('bale'),
    Team2: cell('taozi'),
    Team3: cell('blueberry'),
    Team4: cell('ganzhe'),
    Team5: '',
    Sell: offer('apple', 'ganzhe', 'pitaya'),
    Reward: '1|1|50',
  },
];
