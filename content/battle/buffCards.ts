import type { BuffRow } from '#src/tables/rows/index';

const WHOLE_RUN = -1;

type Card = readonly [
  icon: string,
  name: string,
  info: string,
  skill: string,
  times: number,
  trophies: number,
  gold: number,
];

/**
 * The cards in the order of their ids, which are counted from 1. `skill` is the number with which a blessing works, the
 * "n" of its text; of two numbers, the last one counts, and the text repeats it. Other numbers in a text are fixed in the
 * code, or stand in `times`.
 */
const cards: readonly Card[] = [
  ['ShengMingHuiFu', '生命恢复', '立刻恢复#n点#生命', '2', 1, 0, 0],
  ['MianFeiShuaXin', '免费刷新', '每回合第#3次#刷新免费，共#5次#，轮到未用也算#1次#', '0|3', 5, 0, 0],
  ['LiLiangGuanTou', '力量罐头', '获得#1个#力量罐头，#本回合#内有效', '', 1, 0, 0],
  ['GuoKeGuanTou', '果壳罐头', '获得#1个#果壳罐头，#本回合#内有效', '', 1, 100, 0],
  ['ShuoGuoLeiLei', '硕果累累', '商店里出现更多#果系#精灵', '', WHOLE_RUN, 0, 0],
  ['HuaKaiManYuan', '花开满园', '商店里出现更多#花系#精灵', '', WHOLE_RUN, 100, 0],
  ['JianRuoPanShi', '坚若磐石', '商店里出现更多#壳系#精灵', '', WHOLE_RUN, 200, 0],
  ['WuGuFengDeng', '五谷丰登', '商店里出现更多#菜系#精灵', '', WHOLE_RUN, 300, 0],
  ['ZiZhuCan', '自助餐', '接下来#3个#道具免费', '', 3, 200, 1000],
  ['LvYeHujia', '绿叶护甲', '接下来#3次#失利或平局少扣#1点#生命', '', 3, 300, 1500],
  ['ZengYiGuanTou', '增益罐头', '获得#1个#增益罐头，#本回合#内有效', '', 1, 400, 2000],
  ['ShengXingGuanTou', '升星罐头', '获得#1个#升星罐头，#本回合#内有效', '', 1, 600, 3000],
  ['GunXueQiu', '滚雪球', '每次获胜后多得#n点#阳光', '1', WHOLE_RUN, 500, 2500],
  ['YangGuangJiJin', '阳光基金', '每回合多得#n点#阳光', '1', WHOLE_RUN, 800, 4000],
  ['TaiYangNeng', '太阳能', '立刻获得#n点#阳光', '6', 1, 0, 0],
  ['ShangShangQian', '上上签', '每刷新#3次#，商店里必有场上的精灵', '', WHOLE_RUN, 1000, 5000],
  ['MianFeiZhiWu', '免费精灵', '本回合商店里现有的精灵免费', '', 1, 1200, 6000],
  ['DaManGuan', '大满贯', '接下来#3回合#全胜，获得#n点#阳光', '15', 1, 700, 3500],
  ['BaiGuiZhongMei', '百鬼众魅', '商店里出现更多#亡灵系#精灵', '', WHOLE_RUN, 400, 0],
];

export const buffSheet: readonly BuffRow[] = cards.map(([icon, buffname, skillinfo, skill, times, level, cost], i) => ({
  buffid: i + 1,
  buffname,
  icon,
  skillinfo,
  skill,
  times,
  level,
  cost,
  weight: cost > 3000 ? 5 : 10,
  rare: cost > 3000 ? 1 : 0,
}));
