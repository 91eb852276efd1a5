import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { SkinRow } from '#src/tables/server/index';

interface Look {
  /** Id of the look, as in the recipes of its pictures. */
  id: number;
  name: string;
  info: string;
}

/** A plant's other look is given to players who raise the plant to this star. */
const STAR = 4;

const looks = {
  strawberry: { id: 11, name: '星夜草莓', info: '戴上礼帽，去看星星。' },
  pear: { id: 21, name: '将军梨', info: '全军听令，向前走！' },
  apple: { id: 31, name: '学士青苹果', info: '读完了果园里所有的书。' },
  juzi: { id: 41, name: '音浪橘子', info: '今天的节奏也很甜。' },
  pitaya: { id: 101, name: '流星火龙果', info: '一道火光，从天而降。' },
  banana: { id: 91, name: '绅士香蕉', info: '走路从不滑倒。' },
  sunFlower: { id: 261, name: '樱粉向日葵', info: '把春天别在头上。' },
  broccoli: { id: 271, name: '秋枫西兰花', info: '秋天是最好的衣裳。' },
  tomato: { id: 301, name: '国王番茄', info: '菜园的王冠，只此一顶。' },
  potato: { id: 311, name: '矿工土豆', info: '越往下挖，越是回家。' },
  pineapple: { id: 431, name: '度假菠萝', info: '海风、阳光，还有一朵花。' },
  waterMelon: { id: 451, name: '冰镇西瓜', info: '夏天最凉快的一口。' },
  mushroom: { id: 481, name: '月夜毒菇', info: '月亮出来时，它才醒。' },
} satisfies Partial<Record<PlantName, Look>>;

export const skinConfig: readonly SkinRow[] = Object.entries(looks).map(([plant, { id, info, name }]) => ({
  id,
  goodsId: id,
  cardId: ActionPlant[plant as PlantName],
  name,
  info,
  lockStar: STAR,
  psdId: id,
  recharge: 0,
  skinPower: '',
}));
