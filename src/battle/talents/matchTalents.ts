import type { Battle } from '#src/battle/core/Battle';
import type { ActionType } from '#src/battle/core/record/FightServerState';
import { bys } from './arena/bys';
import { cjmx } from './arena/cjmx';
import { ddys } from './arena/ddys';
import { gjcs } from './arena/gjcs';
import { gjxz } from './arena/gjxz';
import { hdcy } from './arena/hdcy';
import { hljs } from './arena/hljs';
import { jcyj } from './arena/jcyj';
import { jdfy } from './arena/jdfy';
import { jmly } from './arena/jmly';
import { jzht } from './arena/jzht';
import { lhjs } from './arena/lhjs';
import { lhlj } from './arena/lhlj';
import { lyhm } from './arena/lyhm';
import { qgqs } from './arena/qgqs';
import { qkd } from './arena/qkd';
import { qshs } from './arena/qshs';
import { rrzt } from './arena/rrzt';
import { sfby } from './arena/sfby';
import { tbtq } from './arena/tbtq';
import { tjxj } from './arena/tjxj';
import { wjlz } from './arena/wjlz';
import { wxgd } from './arena/wxgd';
import { xxdf } from './arena/xxdf';
import { yghj } from './arena/yghj';
import { ygss } from './arena/ygss';
import { yhms } from './arena/yhms';
import { yxxf } from './arena/yxxf';
import { zsgj } from './arena/zsgj';
import type { MatchTalent, TalentState } from './MatchTalent';
import { caiChangGuanLiYuan } from './room/caiChangGuanLiYuan';
import { chaoJiHuiYuan } from './room/chaoJiHuiYuan';
import { daZhaoHuanShi } from './room/daZhaoHuanShi';
import { douZhanShengFo } from './room/douZhanShengFo';
import { duoRouZhiWang } from './room/duoRouZhiWang';
import { faXianZhe } from './room/faXianZhe';
import { feiLiaoZhiZaoShang } from './room/feiLiaoZhiZaoShang';
import { fuZhiZhe } from './room/fuZhiZhe';
import { guanTouDaShi } from './room/guanTouDaShi';
import { guoKeShiZhe } from './room/guoKeShiZhe';
import { guoKeZhuanHuaZhe } from './room/guoKeZhuanHuaZhe';
import { guoShiZhuanHuaZhe } from './room/guoShiZhuanHuaZhe';
import { guoYuanGuanLiYuan } from './room/guoYuanGuanLiYuan';
import { huaDianGuanLiYuan } from './room/huaDianGuanLiYuan';
import { jinSeChuanShuo } from './room/jinSeChuanShuo';
import { juJiZhiWang } from './room/juJiZhiWang';
import { shanDianZhiWang } from './room/shanDianZhiWang';
import { shuiGuoFanZi } from './room/shuiGuoFanZi';
import { wuXianShengZhang } from './room/wuXianShengZhang';
import { xiShengZhe } from './room/xiShengZhe';
import { yiHunDaFa } from './room/yiHunDaFa';
import { zhiWuDaJiSi } from './room/zhiWuDaJiSi';
import { zouSiDaHeng } from './room/zouSiDaHeng';
import { zouYunDaWang } from './room/zouYunDaWang';

export const roomTalents = {
  caiChangGuanLiYuan,
  chaoJiHuiYuan,
  daZhaoHuanShi,
  douZhanShengFo,
  duoRouZhiWang,
  faXianZhe,
  feiLiaoZhiZaoShang,
  fuZhiZhe,
  guanTouDaShi,
  guoKeShiZhe,
  guoKeZhuanHuaZhe,
  guoShiZhuanHuaZhe,
  guoYuanGuanLiYuan,
  huaDianGuanLiYuan,
  jinSeChuanShuo,
  juJiZhiWang,
  shanDianZhiWang,
  shuiGuoFanZi,
  wuXianShengZhang,
  xiShengZhe,
  yiHunDaFa,
  zhiWuDaJiSi,
  zouSiDaHeng,
  zouYunDaWang,
} as const;
export const arenaTalents = {
  bys,
  cjmx,
  ddys,
  gjcs,
  gjxz,
  hdcy,
  hljs,
  jcyj,
  jdfy,
  jmly,
  jzht,
  lhjs,
  lhlj,
  lyhm,
  qgqs,
  qkd,
  qshs,
  rrzt,
  sfby,
  tbtq,
  tjxj,
  wjlz,
  wxgd,
  xxdf,
  yghj,
  ygss,
  yhms,
  yxxf,
  zsgj,
} as const;

export const matchTalents = { ...roomTalents, ...arenaTalents };

export type TalentName = keyof typeof matchTalents;

/** A talent as a player brings it into a battle: its name, and as much of its state as is known. */
export type TalentRecord = Pick<TalentState, 'name'> & Partial<TalentState>;

const talentOf = (battle: Battle, isLeft: boolean, record: TalentRecord): MatchTalent =>
  new matchTalents[record.name](battle, isLeft, {
    level: 1,
    round: 0,
    uses: 0,
    count: 0,
    facts: [],
    numbers: null,
    ...record,
  });

/** Gives a side the talent that its player has brought, or none. */
export function giveTalent(battle: Battle, isLeft: boolean, record: TalentRecord | null = null): void {
  battle.side(isLeft).talent = record && talentOf(battle, isLeft, record);
}

/** The talent that performs an action of a played fight. Records name only the action, which is enough to find it. */
export function performerOf(battle: Battle, isLeft: boolean, type: ActionType): MatchTalent | null {
  const name = (Object.keys(matchTalents) as TalentName[]).find((one) => matchTalents[one].deed === type);
  return name ? talentOf(battle, isLeft, { name }) : null;
}
