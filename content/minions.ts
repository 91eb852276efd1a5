import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { PlantCategories } from '#src/enums/team';
import type { CardLevelRow } from '#src/tables/rows/index';
import { perLevel } from './levels';

/** Who only comes when somebody calls, and says how strong it is. */
const minions: { readonly [K in PlantName]?: string } = {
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
};

export const minionCards: readonly CardLevelRow[] = Object.entries(minions).map(([unit, cardName]) => ({
  cardID: ActionPlant[unit as PlantName],
  cardName,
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
  ...perLevel('attackhp', () => '1|1'),
}));
