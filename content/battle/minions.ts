import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { PlantCategories } from '#src/enums/team';
import type { CardLevelRow } from '#src/tables/rows/index';
import { perLevel } from './levels';

const WEAK = '1|1';

/** Units that come only when summoned. Most are as strong as their summoner says, others have their own strength. */
const minions: { readonly [K in PlantName]?: string | readonly [name: string, strength: string] } = {
  zombie: '南瓜僵尸',
  pandas: '竹林熊猫',
  zombie2: '柠檬僵尸',
  zombie3: '武士僵尸',
  zombie4: '彼岸僵尸',
  zombie5: '花生小兵',
  zombie6: '燃烧小鬼',
  qkd: '乾坤袋',
  xmy: '小绵羊',
  boss_zombie: '南瓜跟班',
  boss_bamboo_fs: '竹影分身',
  boss_small_guazi: '小瓜子',
  boss_small_peanut: '小花生',
  bossMonsterYm: '幽冥小鬼',
  bossMonsterLucidum: '灵芝小妖',
  boss_totem_lightning: ['雷电图腾', '4|30'],
  boss_totem_lightning_hard: ['强雷图腾', '6|40'],
  boss_totem_lightning_lunatic: ['狂雷图腾', '9|50'],
  boss_totem_fire_hard: ['烈焰图腾', '6|40'],
  boss_totem_fire_lunatic: ['狂焰图腾', '9|50'],
  boss_totem_iron_lunatic: ['铁壁图腾', '5|60'],
  boss_totem_silence: ['沉默图腾', '6|60'],
  boss_totem_wind: ['疾风图腾', '6|60'],
};

export const minionCards: readonly CardLevelRow[] = Object.entries(minions).map(([unit, minion]) => ({
  cardID: ActionPlant[unit as PlantName],
  cardName: typeof minion === 'string' ? minion : minion[0],
  cardType: PlantCategories.Other,
  rank: 0,
  quality: 1,
  weight: 0,
  lock: 0,
  itemtype: 1,
  skillID: 0,
  talentID: 0,
  ascendLv: 1,
  way: '',
  Choose: 0,
  DefaultValidCount: 0,
  ...perLevel('attackhp', () => (typeof minion === 'string' ? WEAK : minion[1])),
}));
