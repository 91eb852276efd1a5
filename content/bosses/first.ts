import type { Bosses } from './facts';

/** The first half of the map, weakest first. */
export const first = {
  yangcongboss: { name: '洋葱大王', strength: [10, 60], text: '', numbers: {} },
  xrqboss: { name: '仙人球霸王', strength: [14, 90], text: '', numbers: {} },
  boss_dlj: { name: '灯笼椒毒王', strength: [18, 120], text: '', numbers: {} },
  boss_danangua: {
    name: '大南瓜国王',
    strength: [22, 150],
    text: '#死亡#时召唤n个n攻击、n生命的南瓜跟班；跟班全部倒下时会让它复活，每场战斗最多n次',
    numbers: { zombies: 2, att: 8, hp: 20, times: 1 },
  },
  copyboss: { name: '模仿果大师', strength: [26, 180], text: '', numbers: {} },
  lianpengboss: { name: '莲蓬炮王', strength: [30, 210], text: '', numbers: {} },
  boss_pitaya: { name: '火龙果龙王', strength: [34, 240], text: '', numbers: {} },
  jqhboss: { name: '机器花铁霸', strength: [38, 270], text: '', numbers: {} },
  boss_bah: { name: '彼岸花女巫', strength: [42, 300], text: '', numbers: {} },
  boss_blockMG: { name: '黑玫瑰女王', strength: [46, 330], text: '', numbers: {} },
  boss_Wluobo: { name: '白萝卜巨力王', strength: [50, 360], text: '', numbers: {} },
  boss_bwh: { name: '霸王花女王', strength: [54, 390], text: '', numbers: {} },
  baleboss: { name: '芭乐大胃王', strength: [58, 420], text: '', numbers: {} },
  pitayaboss: { name: '冰焰火龙果', strength: [62, 450], text: '', numbers: {} },
  sparkboss: { name: '闪电草雷王', strength: [66, 480], text: '', numbers: {} },
  boss_bamboo: { name: '竹影大侠', strength: [70, 510], text: '', numbers: {} },
  yeziboss: { name: '椰子铁壳王', strength: [74, 540], text: '', numbers: {} },
} satisfies Bosses;
