import type { FoodName } from '#src/battle/foods/Food';
import type { PlantName } from '#src/enums/ActionPlant';

/** What a skill needs to be seen; `_` is the plant itself, and rows go from the front to the back. */
export interface FightScene {
  left: string;
  right?: string;
}

/** What the player does in a preparation so that the skill acts. */
export type Deed = 'begin' | 'end' | 'buy' | 'feed' | 'can' | 'sell' | 'refresh' | 'talent';

export interface PrepareScene {
  row: string;
  deed: Deed;
  /** Place of the unit that it is done to; by default the first free place. */
  place?: number;
  shop?: string;
  food?: FoodName;
  /** Level of all the player's cards. */
  level?: number;
  /** Rounds before this one. */
  rounds?: number;
  /** What the plant has kept from the fight before. */
  other?: unknown;
}

const STURDY = '3/40';

/** Plants that fight side by side, by the row in which their skills show best. */
const fights: readonly (FightScene & { plants: readonly PlantName[] })[] = [
  {
    left: 'apple:3/12,juzi:3/12,_,hg:3/12',
    plants: [
      'pitaya',
      'redMG',
      'whiteMG',
      'papaya',
      'boatfruited',
      'bwh',
      'lianpeng',
      'spider',
      'shirenhua',
      'burnfruits',
    ],
  },
  {
    left: '_:4/1,apple:3/12,juzi:3/12,hg:3/12',
    plants: [
      'xrq',
      'yingtao',
      'xiaonangua',
      'pugongying',
      'ningmeng',
      'bamboo',
      'mushroom',
      'danangua',
      'fruit',
      'spark',
    ],
  },
  { left: '_:9/1,apple:3/12,juzi:3/12', plants: ['banana', 'jianguo', 'lianhua', 'chestnut', 'peanut'] },
  { left: `_:${STURDY},apple:3/12,juzi:3/12`, plants: ['jzg', 'rsg', 'heiwuchang', 'jqh', 'pepper', 'waterMelon'] },
  { left: `_:${STURDY},guazi:3/12,chestnut:3/12`, plants: ['pineapple', 'youzi', 'yezi', 'longan', 'liulian'] },
  { left: `apple:${STURDY},_,juzi:3/12`, plants: ['lbh', 'hxc', 'mwc', 'mht'] },
  { left: 'apple:1/1,_,juzi:3/12', plants: ['yinghua', 'wandou', 'bah'] },
  { left: 'xrq:1/1,_,juzi:3/12', plants: ['blockMG'] },
  { left: 'xiaonangua:1/1,_', plants: ['hg', 'gtg'] },
  { left: 'lotus:1/1,_', plants: ['baihe'] },
  { left: 'mandela:1/1,_,apple:3/12', plants: ['seaweed'] },
  { left: 'mandela:1/1,seaweed:1/1,crystalFlower:3/12,_', plants: ['baiwuchang'] },
  { left: 'mandela:1/1,seaweed:1/1,_:1/1,apple:3/12', plants: ['pansy'] },
  { left: '_:1/1,mandela:3/12,seaweed:3/12', plants: ['lucidum'] },
  { left: 'xrq:1/1,_,mandela:3/12', plants: ['piphyllum'] },
  { left: 'mandela:3/12,_,baiwuchang:3/12', plants: ['crystalFlower'] },
  { left: `_:${STURDY},xrq:3/12`, plants: ['convallaria'] },
  { left: `_:${STURDY},baihe:3/12,yinghua:3/12`, plants: ['lotus'] },
  { left: 'apple:3/12,whiteMG,bwh,_,lotus:3/12', plants: ['violet'] },
  { left: 'tomato:50/40,_', plants: ['corn'] },
  { left: `apple:${STURDY},_,lbh:3/12`, plants: ['syc'] },
  { left: `guazi:${STURDY},_`, plants: ['nut'] },
  { left: 'apple:1/1,juzi:1/1,hg:3/12,_', plants: ['dlj'] },
  { left: 'apple:1/1,juzi:1/1,blueberry:1/1,hg:3/12,_', plants: ['liZhi'] },
  { left: 'juzi:3/12,pitaya,_', plants: ['copy'] },
];

const preparations: readonly (PrepareScene & { plants: readonly PlantName[] })[] = [
  { row: 'apple,_,taozi,hg', deed: 'end', plants: ['juzi', 'ganzhe', 'blueberry', 'pear', 'luoshi'] },
  { row: 'apple+3,_,hg+3', deed: 'end', plants: ['jtg', 'qiezi'] },
  { row: 'apple,lotus,_,nut,potato', deed: 'end', plants: ['qsh'] },
  { row: 'nut,_,pineapple', deed: 'end', plants: ['walnut'] },
  { row: 'seaweed,_,crystalFlower', deed: 'end', plants: ['mandela'] },
  { row: 'apple,_,ganzhe', deed: 'end', plants: ['yangtao'] },
  {
    row: 'hg,_,nut',
    deed: 'begin',
    shop: 'tomato,potato,apple',
    plants: [
      ...(['tomato', 'potato', 'spinach', 'dasuan', 'yangcong', 'agave', 'cabbage'] as const),
      ...(['sunFlower', 'freeRefreshFruit'] as const),
    ],
  },
  { row: 'hg,_,nut', deed: 'begin', other: 9, plants: ['okra'] },
  { row: 'tomato,potato,lotus', deed: 'buy', shop: '_,apple,nut', plants: ['baoCai', 'beet', 'nepenthe'] },
  { row: 'apple,hg', deed: 'buy', place: 0, shop: '_,nut', plants: ['parasiticgrass'] },
  { row: 'hg,_', deed: 'buy', shop: 'apple,nut,juzi', plants: ['taozi', 'bale'] },
  { row: 'hg,_', deed: 'buy', shop: 'baihe,nut,juzi', plants: ['superSunFlower'] },
  { row: 'hg,_', deed: 'feed', place: 0, food: 'shuazi', plants: ['strawberry', 'grape'] },
  { row: 'tomato,_,potato', deed: 'can', place: 0, plants: ['Rluobo', 'broccoli', 'dacong', 'gtMachine'] },
  { row: 'tomato,_,potato', deed: 'can', place: 1, plants: ['Wluobo'] },
  { row: 'hg,_,nut', deed: 'sell', place: 1, plants: ['guazi', 'bbseed'] },
  // When an apple is sold, only its talent acts.
  { row: 'hg,_,nut', deed: 'sell', place: 1, level: 16, plants: ['apple'] },
  { row: 'baihe,_', deed: 'sell', place: 0, plants: ['youlan'] },
];

const byPlant = new Map<PlantName, Scene>(
  [...fights, ...preparations].flatMap(({ plants, ...scene }) => plants.map((name) => [name, scene] as const)),
);

export type Scene = FightScene | PrepareScene;

export const sceneOf = (name: PlantName): Scene | undefined => byPlant.get(name);
