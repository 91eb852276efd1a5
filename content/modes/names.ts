import { seededRandom } from '#engine';
import { shuffle } from '#src/framework/data/random';

/** What players call themselves, in two halves: each beginning goes with each ending of its line. */
const halves: readonly [beginnings: string, endings: string][] = [
  [
    '打瞌睡的 晒太阳的 爱唱歌的 不吃饭的 戴草帽的 会飞的 慢吞吞的 没睡醒的 想下雨的 发芽的 迷路的 半熟的',
    '土豆 稻草人 蜗牛 小熊 南瓜 瓢虫 松鼠 仙人掌 番茄 刺猬 橡果 青蛙',
  ],
  ['茄子 豆角 苦瓜 芹菜 韭菜 洋葱 花生 石榴 黄瓜 冬瓜 莲藕 红薯', '骑士 园丁 队长 同学 先生 小姐 侦探 船长 大王 博士'],
  ['爱吃 偷吃 只吃 种过 错过 梦见', '西瓜 草莓 玉米 榴莲 荔枝 芒果 豌豆 火龙果'],
  ['阿呆 老王 小满 豆豆 阿紫 七七 大壮 米粒', '种菜 不加班 在路上 爱下棋 今天很乖 又迟到了'],
  ['柠檬 橘子 椰子 蜜桃 薄荷 山楂 葡萄', '汽水 侦探 船长 不酸 味的云 骑士 很忙'],
  ['夏天 春分 月下 雨后 风里 山里 云上 海边', '听竹 有花 种豆 数星星 的信 等风来'],
  [
    '',
    '向阳而生 不熬夜的猫 菜园大魔王 小镇花匠 花花世界 晚风 南山有菊 一只小白菜 别碰我的瓜 今天也要浇水 Leo Momo ' +
      '绿野仙踪 半亩方塘 萝卜不哭 我家门前有棵树 糖不甩 十二月的雪 种太阳 阳台农夫 星河 木木 三分糖 随便种种 ' +
      '慢慢来 一亩三分地 安静的豌豆 叶子的离开 春风十里 老园丁 花匠小李 森林信使 果酱 无花果 小雨 阿萝 麦田 拾光 ' +
      '西瓜皮 Coco 包菜头 茶茶 路过的蜂 听雨 青柠 山药蛋 布丁 石榴姐姐 栗子 酸梅汤 鱼丸粗面',
  ],
];

export const names: readonly string[] = shuffle(
  halves.flatMap(([beginnings, endings]) =>
    endings.split(' ').flatMap((ending) => beginnings.split(' ').map((beginning) => beginning + ending)),
  ),
  seededRandom(7),
);
