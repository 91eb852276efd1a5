import type { Battle } from '#src/battle/core/Battle';
import type { ActionType } from '#src/battle/core/record/FightServerState';
import { bys } from './arena/bys';
import { jcyj } from './arena/jcyj';
import { jdfy } from './arena/jdfy';
import { jmly } from './arena/jmly';
import { lhjs } from './arena/lhjs';
import { lhlj } from './arena/lhlj';
import { qkd } from './arena/qkd';
import { hdcy, hljs, lyhm, wjlz, zsgj } from './arena/transform';
import { xxdf } from './arena/xxdf';
import { yxxf } from './arena/yxxf';
import type { MatchTalent, TalentState } from './MatchTalent';
import { daZhaoHuanShi } from './room/daZhaoHuanShi';
import { douZhanShengFo } from './room/douZhanShengFo';
import { faXianZhe } from './room/faXianZhe';
import { fuZhiZhe } from './room/fuZhiZhe';
import { guanTouDaShi } from './room/guanTouDaShi';
import { guoYuanGuanLiYuan } from './room/guoYuanGuanLiYuan';
import { jinSeChuanShuo } from './room/jinSeChuanShuo';
import { juJiZhiWang } from './room/juJiZhiWang';
import { shanDianZhiWang } from './room/shanDianZhiWang';
import { zhiWuDaJiSi } from './room/zhiWuDaJiSi';

export const roomTalents = {
  daZhaoHuanShi,
  douZhanShengFo,
  faXianZhe,
  fuZhiZhe,
  guanTouDaShi,
  guoYuanGuanLiYuan,
  jinSeChuanShuo,
  juJiZhiWang,
  shanDianZhiWang,
  zhiWuDaJiSi,
} as const;
export const arenaTalents = {
  bys,
  hdcy,
  hljs,
  jcyj,
  jdfy,
  jmly,
  lhjs,
  lhlj,
  lyhm,
  qkd,
  wjlz,
  xxdf,
  yxxf,
  zsgj,
} as const;

export const matchTalents = { ...roomTalents, ...arenaTalents };

export type TalentName = keyof typeof matchTalents;

/** As a player brings it: beside its name, only what has come of it so far. */
export type TalentRecord = Pick<TalentState, 'name'> & Partial<TalentState>;

export const talentOf = (battle: Battle, isLeft: boolean, record: TalentRecord): MatchTalent =>
  new matchTalents[record.name](battle, isLeft, {
    ...{ level: 1, round: 0, uses: 0, count: 0, facts: [], numbers: null },
    ...record,
  });

/** Hands a side what its player has brought, or nothing. */
export function giveTalent(battle: Battle, isLeft: boolean, record: TalentRecord | null = null): void {
  battle.side(isLeft).talent = record && talentOf(battle, isLeft, record);
}

/** Who performs a deed of a played fight. Records don't say whose talent it was, and needn't. */
export function performerOf(battle: Battle, isLeft: boolean, type: ActionType): MatchTalent | null {
  const name = (Object.keys(matchTalents) as TalentName[]).find((one) => matchTalents[one].deed === type);
  return name ? talentOf(battle, isLeft, { name }) : null;
}
