import { PlantCategories } from './team';

/** Talents of the ranked rooms. */
export enum TalentType {
  guoKeShiZhe = 1,
  shuiGuoFanZi,
  duoRouZhiWang,
  wuXianShengZhang,
  faXianZhe,
  guoShiZhuanHuaZhe,
  zouSiDaHeng,
  guoYuanGuanLiYuan,
  caiChangGuanLiYuan,
  huaDianGuanLiYuan,
  chaoJiHuiYuan,
  zouYunDaWang,
  daZhaoHuanShi,
  juJiZhiWang,
  shanDianZhiWang,
  douZhanShengFo,
  fuZhiZhe,
  xiShengZhe,
  jinSeChuanShuo,
  zhiWuDaJiSi,
  feiLiaoZhiZaoShang,
  guoKeZhuanHuaZhe,
  guanTouDaShi,
  yiHunDaFa,
}

/** Talents that manage a school's shop, which need enough plants of that school in the team. */
export const managers: ReadonlyMap<TalentType, PlantCategories> = new Map([
  [TalentType.guoYuanGuanLiYuan, PlantCategories.Guo],
  [TalentType.caiChangGuanLiYuan, PlantCategories.Cai],
  [TalentType.huaDianGuanLiYuan, PlantCategories.Flower],
]);

/** How many of their talents players choose for the ranked rooms, and how often they may have the offer drawn anew. */
export const FORMATION = 12;
export const REROLLS = 2;
/** How many talents are offered for a room. Players without a pass choose among the first ones. */
export const OFFERED = 4;
export const OFFERED_FREE = 2;

/** Talents of the arena. */
export enum battleTalentID {
  none = 0,
  rrzt,
  ddys,
  sfby,
  ygss,
  qgqs,
  wxgd,
  tjxj,
  jdfy,
  qshs,
  jzht,
  gjcs,
  gjxz,
  cjmx,
  tbtq,
  jcyj,
  yhms,
  lhjs,
  yxxf,
  hdcy,
  lyhm,
  wjlz,
  hljs,
  zsgj,
  jmly,
  yghj,
  xxdf,
  lhlj,
  qkd,
  bys,
}
