import { TalentType } from '#src/enums/talents';
import type { TalentRow } from '#src/tables/rows/index';

/** In the text, "n" and "m" stand for the two numbers, one after the other where they are several. */
interface Talent {
  name: string;
  info: string;
  n?: string;
  m?: string;
  /** What the numbers gain every `every` rounds, and the limit `to`. */
  grows?: { every: number; n?: string; m?: string; to?: string };
  /** The number for "zn" in the text. */
  most?: string;
  /** Whether the player triggers the talent. */
  isActive?: true;
}

const manager = (name: string, school: string): Talent => ({
  name,
  info: `同一回合每刷新#n次#商店，必定会来一个#${school}#精灵。`,
  n: '2',
});

const talents: { readonly [T in keyof typeof TalentType]: Talent } = {
  guoKeShiZhe: { name: '果壳使者', info: '每次备战结束时，最前面的精灵获得一层#果壳#。' },
  shuiGuoFanZi: { name: '水果贩子', info: '每卖出一个精灵，下回合多得#1点#阳光，最多#zn点#。', most: '4' },
  duoRouZhiWang: { name: '多肉之王', info: '对局开始时，额外获得#n点#生命。', n: '3' },
  wuXianShengZhang: {
    name: '无限生长',
    info: '每次备战结束时，最前和最后的精灵永久获得攻击+#n#。',
    n: '1|0',
  },
  faXianZhe: { name: '发现者', info: '每回合刷新商店时，有#n次#会发现高一阶的精灵。', n: '1' },
  guoShiZhuanHuaZhe: {
    name: '果实转化者',
    info: '每卖出一个精灵，商店里的精灵随机强化#m次#，每次攻击+#n#，生命+#n#。',
    n: '1|1',
    m: '2',
  },
  zouSiDaHeng: { name: '走私大亨', info: '购买精灵的价格#n#，刷新商店的价格#+m#。', n: '-1', m: '1' },
  guoYuanGuanLiYuan: manager('果园管理员', '果系'),
  caiChangGuanLiYuan: manager('菜场管理员', '菜系'),
  huaDianGuanLiYuan: manager('花店管理员', '花系'),
  chaoJiHuiYuan: {
    name: '超级会员',
    info: '每购买#n个#精灵，刚买到的精灵永久获得攻击+#m#，生命+#m#。',
    n: '5',
    m: '1|1',
  },
  zouYunDaWang: { name: '走运大王', info: '每到双数回合，获得#n点#阳光。', n: '1' },
  daZhaoHuanShi: {
    name: '大召唤师',
    info: '战斗开始时，随机#n个#精灵获得攻击+#m#，生命+#m#，每过#y回合#攻击和生命再加#xm#。',
    n: '2',
    m: '0|1',
    grows: { every: 4, m: '1|1' },
  },
  juJiZhiWang: {
    name: '狙击之王',
    info: '每回合可以选择目标，战斗开始时对它造成#n点#伤害，每过#y回合#再加#xn点#。',
    n: '2',
    grows: { every: 3, n: '1' },
    isActive: true,
  },
  shanDianZhiWang: {
    name: '闪电之王',
    info: '战斗开始时，闪电击中#n个#敌人，各造成#m点#伤害，每过#y回合#再加#xm点#。',
    n: '2',
    m: '1',
    grows: { every: 6, m: '1' },
  },
  douZhanShengFo: {
    name: '斗战胜佛',
    info: '战斗开始时，最前面的精灵获得攻击+#n#，生命+#n#，每过#y回合#再加#xn#。',
    n: '1|1',
    grows: { every: 5, n: '1|1' },
  },
  fuZhiZhe: {
    name: '复制者',
    info: '花费#n点#阳光，商店里换上#上个对手#的精灵。每回合一次。',
    n: '1',
    isActive: true,
  },
  xiShengZhe: { name: '牺牲者', info: '失去#n点#生命，获得#m点#阳光。每回合一次。', n: '2', m: '2', isActive: true },
  jinSeChuanShuo: { name: '金色传奇', info: '让一个精灵成为#超级精灵#。每场比赛一次。', isActive: true },
  zhiWuDaJiSi: {
    name: '植物大祭司',
    info: '开启后，战斗开始时献祭最弱的精灵，其他精灵获得攻击+#n#，生命+#n#，每过#y回合#再加#xn#。',
    n: '1|1',
    grows: { every: 3, n: '1|1' },
    isActive: true,
  },
  feiLiaoZhiZaoShang: {
    name: '肥料制造商',
    info: '花费#n点#阳光，站在上回合阵亡位置上的精灵永久提升#m%#攻击和#m%#生命。调整阵容后不能使用。',
    n: '5',
    m: '4|4',
    isActive: true,
  },
  guoKeZhuanHuaZhe: {
    name: '果壳转化者',
    info: '花费#n点#阳光，让一个精灵每场战斗都带着#果壳#。每回合一次。',
    n: '6',
    isActive: true,
  },
  guanTouDaShi: {
    name: '罐头大师',
    info: '每回合可花#n点#阳光买一个随机罐头，首个加攻击或生命的罐头#永久#有效。',
    n: '7',
    isActive: true,
  },
  yiHunDaFa: {
    name: '移魂大法',
    info: '献祭一个精灵，获得#n点#阳光，它的力量永久传给另一个精灵。每回合一次。',
    n: '1',
    isActive: true,
  },
};

/** Talents that only the luxury pass of the ranked rooms brings. */
export const luxuryTalents: readonly TalentType[] = [TalentType.xiShengZhe, TalentType.guanTouDaShi];

/** Where players get a talent: everybody has the first twelve, and the golden pass brings four of the others. */
const wayTo = (id: TalentType) => (id <= 12 ? 1 : luxuryTalents.includes(id) ? 4 : id >= 19 && id <= 22 ? 3 : 2);

export const roomTalentSheet: readonly TalentRow[] = Object.entries(talents).map(
  ([key, { grows, info, isActive, m, most, n, name }]) => {
    const id = TalentType[key as keyof typeof TalentType];
    return {
      id,
      name,
      isactive: isActive ? 1 : 0,
      talentinfo: info,
      para_n: n ?? '',
      para_m: m ?? '',
      para_x: grows ? `${grows.n ?? 0};${grows.m ?? 0}` : '0',
      para_y: String(grows?.every ?? ''),
      para_z: grows?.to ?? most ?? '',
      source: String(wayTo(id)),
    };
  },
);
