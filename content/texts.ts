import { GlobalSetting } from '#src/enums/GlobalSetting';
import { SERIES_POINTS } from '#src/network/messages/rooms';
import type { HeadBoxRow, InformationRow, LoadingTipsRow, SegmentRow } from '#src/tables/rows/index';
import { settingOf } from './globalConfig';
import { arenaResults, TALENT_LEVEL } from './modes/arena';
import { battleTalentSheet, Unlock } from './modes/battleTalents';
import { rankedResults } from './modes/rankedRooms';
import { arenaRounds } from './modes/rounds';
import { tournamentRules } from './modes/tournament';
import { drawRules } from './shop/draws';

const COMMON = 10;
const RARE = 3;

export const tipSheet: readonly LoadingTipsRow[] = [
  ...[
    '四个相同的精灵可以合成超级精灵！',
    '同一派系的精灵越多，力量越强。',
    '把生命高的精灵放在最前面，它先挨打。',
    '刷新商店前，先冻结想要的精灵。',
    '没花完的阳光不会留到下一回合，该花就花。',
    '培养后的精灵一上场就更强。',
    '后面的回合会出现更高阶的精灵。',
    '没吃掉的罐头会在战斗后消失，记得先喂给精灵。',
    '输一回合不要紧，生命还在就能翻盘。',
    '果系精灵喜欢热闹，让它们站在一起。',
  ].map((Tips) => ({ Weight: COMMON, Tips })),
  ...['含羞草今天也不想见人……', '听说有人用五个土豆拿到了十胜。', '神树正在打瞌睡，请小声一点。'].map((Tips) => ({
    Weight: RARE,
    Tips,
  })),
];

/** Rules of both arenas. Players in the first division lose points only by a series. */
const exempt = '青铜段位的普通比赛不会扣分。';
const series = `积分达到段位顶端进入#晋级赛#，跌出段位进入#保级赛#：三场中先胜两场加#${SERIES_POINTS}积分#，先败两场扣#${SERIES_POINTS}积分#。`;

const gaining = rankedResults.filter(({ points }) => points > 0).length;

/** The rules of the ranked rooms, their ladder, their shop and its coins. */
const rankedRules: readonly InformationRow[] = [
  {
    ID: 1001,
    Title: '战旗竞技场',
    Text:
      '每场#6名#选手同台，每回合随机对战。\n' +
      `前#${gaining}名#算作胜利，获得积分，后${rankedResults.length - gaining}名扣除积分；${exempt}\n` +
      `${series}\n` +
      '每个赛季可以试用一个派系的所有精灵。',
  },
  {
    ID: 1003,
    Title: '赛季排行',
    Text: '赛季结束时，本赛季参过赛、达到#黄金段位#的前#200名#获得排名奖励，通过邮件发放。\n新赛季从低一个段位开始，通行证重新计算。',
  },
  {
    ID: 1004,
    Title: '竞技场商店',
    Text:
      '用#竞技币#兑换精灵、天赋、表情和道具，每天和每个赛季有次数限制。\n' +
      '本赛季在#战旗竞技场#打满场次后打开#赛季宝箱#，从中挑选一个赛季精灵。',
  },
  {
    ID: 19003,
    Title: '竞技币',
    Text: '完成竞技场比赛获得#竞技币#，名次越高越多。\n每天可获得的数量有上限，#段位#越高上限越高。',
  },
];

const newYearRules: readonly InformationRow[] = [
  {
    ID: 19006,
    Title: '新春活动',
    Text:
      '活动期间每天来看看，累计登录天数越多，#签到奖励#越丰厚，不必连续登录。\n' +
      '乱斗模式、竞技场、精灵魔塔、猎星之战都有机会掉落#新春福袋#，用它兑换精灵、召唤券和道具。\n' +
      '猎星之战的每个关卡只有首次通过时才可能掉落。\n' +
      '活动结束后，没有领取的签到奖励会通过邮件发放，剩余的福袋折算成#金币#。',
  },
];

/** The rules of the pass books, the tower and the boss challenge. */
const bookRules: readonly InformationRow[] = [
  {
    ID: 3002,
    Title: '乱斗宝典',
    Text:
      '在乱斗模式中获得#乱斗魔晶#，提升宝典等级，每天可获得的数量有上限。\n每级都有#免费奖励#；进阶之后，下方的紫色奖励也归你。\n' +
      '赛季结束时宝典重新开始，没有领取的奖励会通过#邮件#发放。',
  },
  {
    ID: 16001,
    Title: '猎星宝典',
    Text: '每首次战胜一个BOSS关卡，就能得到一颗#星星#。\n星星提升宝典等级，每级都有奖励；进阶之后，下方的紫色奖励也归你。\n猎星宝典#永久有效#。',
  },
  {
    ID: 11001,
    Title: '精灵魔塔',
    Text:
      '魔塔每#十层#有一位BOSS，每周更换。击败BOSS后阵容重新开始，生命耗尽则退回本大层的起点。\n' +
      '开战前可以选择一位#助战精灵#，它的强度取决于你拥有的精灵星级。\n' +
      'BOSS会留下#符文灰烬#，在符文商店兑换符文；商店每天还有一份免费礼物。\n' +
      '上周通关#20层#以上，本周可以#扫荡#一次：直接到达上周最后通关的大层，并获得途中的奖励。',
  },
  {
    ID: 19005,
    Title: '快速扫荡',
    Text: '上周通关的层数越高，本周可以直接到达的层数就越高。\n每周可以扫荡#一次#，并获得途中各层的奖励。\n扫荡后从该大层的#第一层#继续挑战。',
  },
  {
    ID: 11002,
    Title: '魔塔宝典',
    Text: '攀登魔塔和完成魔塔任务可以获得#魔塔徽章#，提升宝典等级。\n进阶之后，爬塔时还会得到#额外阳光#。\n每周结束时宝典重新开始，没有领取的奖励会通过#邮件#发放。',
  },
  {
    ID: 12001,
    Title: '战旗通行证',
    Text: '在战旗竞技场比赛可以提升通行证等级，每天的前#三场胜利#提升最多。\n开通黄金版后可以领取下方的奖励，并自选一个精灵。\n赛季结束时通行证重新开始，没有领取的奖励会通过#邮件#发放。',
  },
  {
    ID: 5001,
    Title: '猎星之战',
    Text:
      '率领#同一派系#的精灵挑战BOSS，生命耗尽前击败它就能过关。\n每个关卡首次通过时获得一颗#星星#和奖励。\n' +
      '主线关卡依次开启，通过后可以挑战旁边的#派系关卡#。',
  },
];

const talentsOf = (way: Unlock): string =>
  battleTalentSheet.flatMap(({ name, unlock1 }) => (unlock1 === way ? `#${name}#` : [])).join('、');

const [won, lost] = arenaResults.map(({ points }) => Math.abs(points));
const firstCostlyDraw = arenaRounds.find(({ deadLose }) => deadLose > 0)!.round;

/** The rules of the arena, its talents and its pass. */
const arenaRules: readonly InformationRow[] = [
  {
    ID: 19001,
    Title: '科技',
    Text:
      '比赛的每个回合可以从#3个科技#中选择一个，发动之后才能再选。\n' +
      '#黄金段位#可解锁2级科技，#钻石段位#可解锁3级科技，需要先解锁上一级。段位下降后，科技等级也会暂时降低。\n' +
      `${talentsOf(Unlock.pass)}：暴风通行证达到#${TALENT_LEVEL}级#后获得。\n` +
      `${talentsOf(Unlock.goldPass)}：开通暴风黄金通行证后获得。`,
  },
  {
    ID: 19002,
    Title: '暴风竞技场',
    Text:
      '先用#10个回合#搭建参赛阵容，再与另一名选手#一对一#较量。\n' +
      `每人#5颗心#，输掉一个回合就会减少；从#第${firstCostlyDraw}回合#起，平局也会减少。先耗尽的一方落败；同时耗尽，双方都落败。\n` +
      `胜利获得#${won}积分#，失败扣除#${lost}积分#；${exempt}\n` +
      series,
  },
  {
    ID: 19004,
    Title: '暴风通行证',
    Text:
      '暴风竞技场的比赛会提升通行证等级，每天#前3场胜利#提升最多。\n' +
      '免费版和#黄金版#各有奖励，开通黄金版后两边的奖励都归你。\n赛季结束时，通行证重新计算，没有领取的奖励会通过#邮件#发放。',
  },
];

/** All rules that the game shows. "#" marks the words to colour. */
export const informationSheet: readonly InformationRow[] = [
  {
    ID: 7001,
    Title: '乱斗模式',
    Text: '每回合用#阳光#购买精灵和道具，摆好阵型后自动战斗。\n赢得#10场#胜利即可通关，#生命#耗尽则冒险结束。',
  },
  {
    ID: 8001,
    Title: '活动规则',
    Text:
      '活动每期持续#8天#，每期的精灵和奖励各不相同。\n' +
      '幸运抽奖消耗#抽奖券#，抽#九次#必定获得全部奖励。\n' +
      '活动期间的每笔充值都会计入#累计充值#。\n' +
      '活动任务每隔#两天#开启新的阶段，完成任务获得活动积分。\n' +
      '活动结束后，未领取的奖励会通过#邮件#发放。',
  },
  {
    ID: 10001,
    Title: '成长之路',
    Text:
      '选择一个精灵参加活动，选定后#不能更换#。\n' +
      '精灵在活动期间解锁或升星，就能领取对应的#免费奖励#，并购买该星级的礼包。\n' +
      '带着它完成活动任务，获得#成长结晶#。任务达成后，#领取奖励#才会继续计数。\n' +
      '活动祈福消耗成长结晶，每份奖励只会抽中#一次#，全部抽完后重新开始。\n' +
      '活动结束后，未领取的奖励会通过#邮件#发放，剩余的结晶折算成#金币#。',
  },
  {
    ID: 18001,
    Title: '赛季积分重置',
    Text: '赛季结束时，奖杯回到所在的#赛季起点#，新赛季从那里重新出发。\n已经领取的奖励不会收回。',
  },
  {
    ID: 9001,
    Title: '宝藏秘境',
    Text: '十胜之后继续前进，胜利越多，#宝藏#越丰厚。\n失败一次，秘境之行就此结束。\n只有#最后通过那层#的宝箱归你。',
  },
  {
    ID: 6001,
    Title: '探险',
    Text:
      '派出#同一派系#的精灵打败守关首领，它们就会留在那里，为你收集奖励。\n' +
      '层数越高，奖励越好。每次探险最多积攒#12小时#，拥有#月卡#时为15小时。\n' +
      '消耗体力可以立即获得几小时的奖励，每天次数有限。',
  },
  {
    ID: 16002,
    Title: '租赁市场',
    Text:
      '租来的精灵可以参加#猎星之战#，租期#6小时#，同时只能租借#一个#。每次租赁后需冷却10分钟。\n' +
      '十星及以上的精灵先在预约市场等待抽签，每天#10点、14点、18点、22点#开奖，热度越高越难抽中；未抽中时退还钻石。\n' +
      '抽中的精灵会等你：下次进入市场或猎星之战时才开始计时。\n' +
      '出租自己的精灵可以获得钻石，星级和稀有度越高，租的人越多。超过#7天#没有登录，就不再自动上架。',
  },
  { ID: 4001, Title: '神树召唤', Text: drawRules },
  { ID: 3001, Title: '乱斗通行证', Text: '收集#乱斗魔晶#提升通行证等级，每级都有奖励。' },
  {
    ID: 17001,
    Title: '奖杯指南',
    Text: '乱斗中赢得的#奖杯#会带你走过一步又一步，到达后即可领取奖励。\n解锁#高级奖杯指南#，下方的紫色奖励也归你。\n赛季结束时，奖杯回到所在#赛季起点#，领过的奖励不会重置。',
  },
  {
    ID: 14001,
    Title: '挑战赛',
    Text: `挑战赛共有#三个阶段#，每个阶段两天。\n和身边的新园丁比一比#奖杯#，阶段结束时按#名次#领取奖励。\n三个阶段过后，达到#${settingOf(GlobalSetting.rankedWeek).unlock}个奖杯#就会开启每周的冲榜活动。`,
  },
  {
    ID: 13001,
    Title: '冲榜活动',
    Text:
      '每周在#乱斗#和#魔塔#中争夺名次，周日结束时结算；#暴风#和#战旗#的名次随赛季结算。\n' +
      '名次奖励通过#邮件#发给当期#参过赛#的园丁，点开每个榜单的奖励说明可以查看。\n#礼包#每周限量，每天看视频还可以免费领取一份。',
  },
  {
    ID: 2001,
    Title: '世界BOSS',
    Text:
      '每天四次，年兽和财神轮流来袭，所有园丁#合力击败#它。\n每次挑战最多#10个回合#，对BOSS造成的伤害全部累计。首次挑战免费，之后观看视频可以再战。\n' +
      '活动结束后，#伤害排名#前100名通过邮件获得奖励；BOSS被击杀，参与者都有奖励。',
  },
  {
    ID: 11003,
    Title: '符文',
    Text:
      '每个精灵有#三个符文槽#：一号槽放蓝色符文，二号槽可放紫色，三号槽可放橙色专属符文。\n用相同的符文、#符文经验#和金币提升符文等级。\n' +
      '用不到的符文可以#分解#，换回符文经验和灰烬。',
  },
  ...rankedRules,
  ...arenaRules,
  ...bookRules,
  ...newYearRules,
  ...tournamentRules,
];

export const headBoxSheet: readonly HeadBoxRow[] = [
  { boxID: 101, boxName: '嫩芽', text: '默认拥有', effect: '' },
  { boxID: 102, boxName: '花环', text: '欢迎邮件获得', effect: '' },
  { boxID: 103, boxName: '金叶', text: '战旗竞技场黄金通行证获得', effect: '' },
  { boxID: 104, boxName: '王冠', text: '战旗竞技场赛季前十名获得', effect: '' },
  { boxID: 105, boxName: '星光', text: '新手七日任务的最终奖励', effect: '' },
  { boxID: 106, boxName: '巅峰', text: '巅峰赛冠军获得', effect: '' },
];

export const segmentSheet: readonly SegmentRow[] = ['青铜', '白银', '黄金', '钻石', '大师'].map((NameShow, i) => ({
  Name: String(i + 1),
  NameShow,
}));
