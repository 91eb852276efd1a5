import type { HeadBoxRow, InformationRow, LoadingTipsRow, SegmentRow } from '#src/tables/rows/index';
import { drawRules } from './shop/draws';

const COMMON = 10;
const RARE = 3;

export const tipSheet: readonly LoadingTipsRow[] = [
  ...[
    '三个相同的精灵可以合成超级精灵！',
    '同一派系的精灵越多，力量越强。',
    '把生命高的精灵放在最前面，它先挨打。',
    '刷新商店前，先锁住想要的精灵。',
    '阳光留到下一回合也不会变多，该花就花。',
    '培养后的精灵一上场就更强。',
    '后面的回合会出现更高阶的精灵。',
    '道具也能合成，别急着吃掉。',
    '输一回合不要紧，生命还在就能翻盘。',
    '果系精灵喜欢热闹，让它们站在一起。',
  ].map((Tips) => ({ Weight: COMMON, Tips })),
  ...['含羞草今天也不想见人……', '听说有人用五个土豆拿到了十胜。', '神树正在打瞌睡，请小声一点。'].map((Tips) => ({
    Weight: RARE,
    Tips,
  })),
];

/** "#" marks the words to colour. */
export const informationSheet: readonly InformationRow[] = [
  {
    ID: 7001,
    Title: '乱斗模式',
    Text: '每回合用#阳光#购买精灵和道具，摆好阵型后自动战斗。\n赢得#10场#胜利即可通关，#生命#耗尽则冒险结束。',
  },
  { ID: 9001, Title: '宝藏秘境', Text: '十胜之后继续前进，胜利越多，#宝藏#越丰厚。\n失败一次，秘境之行就此结束。' },
  { ID: 4001, Title: '神树召唤', Text: drawRules },
  { ID: 3001, Title: '乱斗通行证', Text: '收集#乱斗魔晶#提升通行证等级，每级都有奖励。' },
  {
    ID: 17001,
    Title: '奖杯指南',
    Text: '乱斗中赢得的#奖杯#会带你走过一步又一步，到达后即可领取奖励。\n解锁#高级奖杯指南#，下方的紫色奖励也归你。\n赛季结束时，奖杯回到所在#赛季起点#，领过的奖励不会重置。',
  },
  { ID: 1001, Title: '竞技场', Text: '与其他玩家同场竞技，#积分#决定段位。\n赛季结束时按名次发放奖励。' },
];

export const headBoxSheet: readonly HeadBoxRow[] = [
  { boxID: 101, boxName: '嫩芽', text: '默认拥有', effect: '' },
  { boxID: 102, boxName: '花环', text: '欢迎邮件获得', effect: '' },
  { boxID: 103, boxName: '金叶', text: '黄金通行证获得', effect: '' },
  { boxID: 104, boxName: '王冠', text: '竞技场赛季奖励', effect: '' },
  { boxID: 105, boxName: '星光', text: '七日大冒险的最终奖励', effect: '' },
];

export const segmentSheet: readonly SegmentRow[] = ['青铜', '白银', '黄金', '钻石', '大师'].map((NameShow, i) => ({
  Name: String(i + 1),
  NameShow,
}));
