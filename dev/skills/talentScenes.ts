import type { FoodName } from '#src/battle/foods/Food';
import type { TalentName, TalentRecord } from '#src/battle/talents/matchTalents';
import type { FightScene, PrepareScene } from './scenes';

/** A fight or a preparation, with the state that the talent has reached by then. */
export type TalentScene = (PrepareScene | (FightScene & { can?: FoodName })) & { state?: Partial<TalentRecord> };

const ROW = 'nut:4/12,hg:4/12,apple:4/12,xrq:4/12';
const SHOP = 'apple,hg,nut';
const used: PrepareScene = { row: 'nut,hg,apple', deed: 'talent', place: 1, shop: SHOP };
const sale: PrepareScene = { row: 'nut,hg,apple', deed: 'sell', place: 1, shop: SHOP };
const refreshed: PrepareScene = { row: 'nut,hg,apple', deed: 'refresh', shop: SHOP };
const fought: TalentScene = { left: ROW };
const withCan = (can: FoodName): TalentScene => ({ left: ROW, can });

/** Rounds count from 0, and the gallery's preparations stand in the seventh. */
const ROUND = 6;
const later = (facts: readonly number[] = [], count = 0): TalentScene => ({
  row: 'nut,hg,apple',
  deed: 'begin',
  shop: SHOP,
  state: { round: ROUND - 1, facts, count },
});

export const talentScenes: { readonly [T in TalentName]: TalentScene } = {
  guoKeShiZhe: { row: 'hg,apple,xrq', deed: 'end' },
  shuiGuoFanZi: later([], 3),
  duoRouZhiWang: { row: 'hg,apple', deed: 'begin', rounds: 0 },
  wuXianShengZhang: { row: 'hg,apple,xrq', deed: 'end' },
  faXianZhe: refreshed,
  guoShiZhuanHuaZhe: sale,
  zouSiDaHeng: { row: 'hg,apple', deed: 'buy', shop: SHOP },
  guoYuanGuanLiYuan: { ...refreshed, state: { count: 1 } },
  caiChangGuanLiYuan: { ...refreshed, state: { count: 1 } },
  huaDianGuanLiYuan: { ...refreshed, state: { count: 1 } },
  chaoJiHuiYuan: { row: 'hg,apple', deed: 'buy', shop: SHOP, state: { count: 4 } },
  zouYunDaWang: { row: 'hg,apple', deed: 'begin', rounds: ROUND + 1 },
  daZhaoHuanShi: fought,
  juJiZhiWang: fought,
  shanDianZhiWang: fought,
  douZhanShengFo: fought,
  fuZhiZhe: { ...refreshed, state: { facts: [1, 2, 3] } },
  xiShengZhe: used,
  jinSeChuanShuo: used,
  zhiWuDaJiSi: { ...fought, state: { count: 1 } },
  feiLiaoZhiZaoShang: { ...used, state: { facts: [0, 2] } },
  guoKeZhuanHuaZhe: used,
  guanTouDaShi: used,
  yiHunDaFa: used,

  rrzt: used,
  ddys: later([], 4),
  sfby: later([1]),
  ygss: later([4]),
  qgqs: later(),
  wxgd: used,
  tjxj: used,
  jdfy: { ...used, row: 'hg,apple,xrq' },
  qshs: used,
  jzht: used,
  gjcs: { ...refreshed, state: { count: 1 } },
  gjxz: { ...refreshed, state: { count: 2 } },
  cjmx: used,
  tbtq: used,
  jcyj: withCan('guantou_jcyj'),
  yhms: used,
  lhjs: fought,
  yxxf: fought,
  hdcy: withCan('guantou_pirate'),
  lyhm: withCan('guantou_rose'),
  wjlz: withCan('guantou_lianzi'),
  hljs: withCan('guantou_dragon'),
  zsgj: withCan('guantou_spider'),
  jmly: fought,
  yghj: used,
  xxdf: fought,
  lhlj: { left: 'hg:4/20,apple:4/12,xrq:4/12', can: 'guantou_lhlj' },
  qkd: fought,
  bys: fought,
};
