import { type RandomSource, services } from '#engine';
import { pickIndex } from '#src/framework/data/random';

const pool = [
  ...'安柏冰博晨诚春聪丹德冬芳飞芬枫峰刚光桂国海涵浩荷宏虹华慧佳嘉建江杰洁金锦晶静娟军俊凯康兰乐莉丽莲林琳玲龙露梅美萌敏明娜宁鹏萍琪倩强琴青清晴秋然蓉瑞珊石诗书舒帅思松涛婷彤伟文溪霞翔晓欣新雪雅燕阳怡艺英颖勇雨玉远月云泽',
];

export const NicknameUtils = {
  /** Returns a random name like "安***云". */
  getNickname(random: RandomSource = services.random): string {
    const char = () => pool[pickIndex(pool.length, random)]!;
    return char() + '*'.repeat(1 + pickIndex(5, random)) + char();
  },
};
