import type { Bosses } from './facts';

/** The second half of the map, weakest first. */
export const later = {
  shirenhuaboss: { name: '食人花大嘴王', strength: [78, 570], text: '', numbers: {} },
  boss_pineapple: { name: '菠萝刺头王', strength: [82, 600], text: '', numbers: {} },
  boss_yangtao: { name: '杨桃审判官', strength: [86, 630], text: '', numbers: {} },
  boss_peanut: { name: '花生老大', strength: [90, 660], text: '', numbers: {} },
  boss_mushroom: { name: '毒蘑菇教主', strength: [94, 690], text: '', numbers: {} },
  boss_papaya: { name: '木瓜暴脾气', strength: [98, 720], text: '', numbers: {} },
  boss_lianhua: { name: '莲花仙子', strength: [102, 750], text: '', numbers: {} },
  boss_guazi: { name: '瓜子团长', strength: [106, 780], text: '', numbers: {} },
  boss_spider: { name: '蜘蛛草女王', strength: [110, 810], text: '', numbers: {} },
  boss_nepenthe: { name: '猪笼草贪吃王', strength: [114, 840], text: '', numbers: {} },
  boss_seed: { name: '百变种子王', strength: [118, 870], text: '', numbers: {} },
  boss_superSunFlower: { name: '超级向日葵王', strength: [122, 900], text: '', numbers: {} },
  boss_luobo: { name: '萝卜大祭司', strength: [126, 930], text: '', numbers: {} },
  boss_rluobo: { name: '红萝卜猛将', strength: [130, 960], text: '', numbers: {} },
  boss_tanhua: { name: '昙花月仙', strength: [134, 990], text: '', numbers: {} },
  boss_okra: { name: '秋葵不倒翁', strength: [138, 1020], text: '', numbers: {} },
  boss_burnfruits: { name: '燃烧果炎王', strength: [142, 1050], text: '', numbers: {} },
} satisfies Bosses;
