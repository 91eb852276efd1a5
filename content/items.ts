import { EAwardType } from '#src/enums/EAwardType';
import { ItemWay as Way } from '#src/enums/rewards';
import type { ItemRow } from '#src/tables/rows/index';
import type { ItemConfigRow } from '#src/tables/server/index';
import { boxText } from './shop/draws';

/** Colour of the frame. */
enum Frame {
  blue = 1,
  purple = 2,
  gold = 3,
}
const { blue, purple, gold } = Frame;

type Item = readonly [id: number, name: string, info: string, frame: Frame, ...ways: Way[]];

/** "#" marks the words to colour; "n" is the sunshine that the run holds now. */
const items: readonly Item[] = [
  [EAwardType.JEWEL, '钻石', '珍贵的宝石，可在商城购买各种物品。', gold, Way.recharge, Way.tasks],
  [EAwardType.GOLD, '金币', '培养精灵需要的金币。', blue, Way.adventure, Way.diamondShop],
  [EAwardType.SKINCHIP, '皮肤币', '用来兑换精灵的皮肤。', purple],
  [EAwardType.BOX3, '至尊宝箱', boxText(EAwardType.BOX3), gold, Way.missions],
  [EAwardType.BOX2, '高级宝箱', boxText(EAwardType.BOX2), purple, Way.missions],
  [EAwardType.BOX1, '普通宝箱', boxText(EAwardType.BOX1), blue, Way.missions],
  [EAwardType.GOLDSEE, '种子', '种在神树下，召唤新的精灵。', purple, Way.missions, Way.randomShop],
  [EAwardType.MEDICAL, '治疗药水', '使用后立刻恢复#3点#生命值。', blue, Way.nowhere],
  [EAwardType.PACKET, '急救箱', '生命值耗尽时使用，立刻#复活#并恢复#5点#生命值。', purple, Way.diamondShop],
  [EAwardType.SUNCARD, '阳光卡', '阳光不够时使用，立刻完成#一次#购买或刷新。', blue, Way.diamondShop],
  [EAwardType.PERFECTSTART, '阳光储存罐', '把剩下的#n点#阳光存到下回合。', purple, Way.diamondShop],
  [EAwardType.ADFREE, '免广告卡', '使用后跳过#1次#广告，奖励照拿。', purple, Way.events],
  [EAwardType.PASSEXP, '乱斗魔晶', '提升乱斗宝典的等级。', blue, Way.adventure],
  [EAwardType.PLAYEXP, '经验', '提升玩家等级。', blue, Way.adventure],
  [EAwardType.VIT, '体力', '参加战斗需要的体力，会随时间恢复。', blue, Way.diamondShop],
  [EAwardType.PVPTICK, '竞技场门票', '进入竞技场的凭证。', blue],
  [EAwardType.PVPLEVEL, '通行证点数', '提升竞技场通行证的等级。', blue, Way.arena],
  [EAwardType.BOX4, '高级宝箱', boxText(EAwardType.BOX4), purple],
  [EAwardType.pvpGold, '竞技币', '在竞技场商店兑换奖励。', purple, Way.arena],
  [EAwardType.ancientCrystal, '成长结晶', '古老的结晶，蕴含成长的力量。', gold, Way.events],
  [22, '随机稀有精灵', boxText(22), purple, Way.events],
  [23, '随机超稀有精灵', boxText(23), gold, Way.events],
  [24, '随机普通精灵', boxText(24), blue, Way.arena],
  [EAwardType.Lottery, '抽奖券', '参加幸运抽奖的凭证。', blue, Way.events],
  [EAwardType.LimitScore, '活动积分', '积攒积分，领取限时活动的奖励。', blue, Way.events],
  [EAwardType.RoadToGrowth, '成长积分', '成长之路上的脚印。', blue, Way.events],
  [EAwardType.DuanWuIntegral, '端午积分', '端午活动的积分。', blue, Way.events],
  [EAwardType.DiamondOneDrawTicket, '钻石单抽券', '免费进行一次钻石召唤。', purple, Way.offers, Way.events],
  [EAwardType.DiamondTenDrawTicket, '十抽召唤券', '免费进行十次钻石召唤。', gold, Way.offers, Way.events],
  [EAwardType.RuneExp, '符文经验', '提升符文的等级，来自精灵魔塔和分解符文。', blue],
  [EAwardType.BlueRunePiece, '蓝色灰烬', '蓝色符文留下的灰烬，精灵魔塔里也有。', blue],
  [EAwardType.PurpleRunePiece, '紫色灰烬', '紫色符文留下的灰烬，精灵魔塔里也有。', purple],
  [EAwardType.OrangeRunePiece, '橙色灰烬', '橙色符文留下的灰烬，精灵魔塔里也有。', gold],
  [EAwardType.MotaExp, '魔塔徽章', '登上精灵魔塔的证明。', purple],
  [EAwardType.MeleeRankCoin, '冲榜积分', '决定冲榜活动的名次。', blue, Way.events],
  [EAwardType.PvePassZk, '通行证折扣券', '购买乱斗宝典时使用。', purple, Way.events],
  [EAwardType.RuneLuckyScroll, '符文抽奖券', '参加符文抽奖的凭证。', purple, Way.events],
  [59, '随机普通果系', boxText(59), blue, Way.events],
  [60, '普通惊喜盒', boxText(60), blue, Way.events],
  [61, '稀有惊喜盒', boxText(61), purple, Way.events],
  [62, '超稀有惊喜盒', boxText(62), gold, Way.events],
  [63, '随机稀有果系', boxText(63), purple, Way.events],
  [EAwardType.normalHaveCardOptional, '自选普通已有精灵', '从已有的普通精灵中任选一只。', blue, Way.events],
  [EAwardType.rareHaveCardOptional, '自选稀有已有精灵', '从已有的稀有精灵中任选一只。', purple, Way.events],
  [EAwardType.superRareHaveCard, '自选超稀有已有精灵', '任选一只已有的超稀有精灵，赛季精灵除外。', gold, Way.events],
  [EAwardType.normalAllCardOptional, '自选普通全部精灵', '从全部普通精灵中任选一只。', blue, Way.events],
  [EAwardType.rareAllCard, '自选稀有全部精灵', '从全部稀有精灵中任选一只。', purple, Way.events],
  [EAwardType.superRareAllCard, '自选超稀有全部精灵', '任选一只超稀有精灵，赛季精灵除外。', gold, Way.events],
  [EAwardType.squallCoin, '暴风币', '暴风竞技场的货币。', purple],
  [EAwardType.perfectAdCard, '完美开局卡', '开局时免广告领取完美开局。', purple, Way.passBook],
  [EAwardType.lookRightCard, '侦查卡', '提前看清下一位对手的阵容。', blue, Way.diamondShop],
  [EAwardType.newYear, '新春福袋', '新春活动的福袋。', gold, Way.events],
];

export const itemSheet: readonly ItemRow[] = items.map(([itemid, itemname, iteminfo]) => ({
  itemid,
  itemname,
  iteminfo,
}));

export const itemConfig: readonly ItemConfigRow[] = items.map(([itemId, itemName, info, background, ...ways]) => ({
  itemId,
  itemName,
  // Outside a run there is no sunshine to name.
  itemDesc: info.replaceAll('#', '').replace('n点', ''),
  background,
  way: ways.join('|'),
}));
