import type { Bosses } from './facts';

/** The second half of the map, weakest first. */
export const later = {
  shirenhuaboss: { name: '食人花大嘴王', strength: [22, 160], text: '', numbers: {} },
  boss_pineapple: { name: '菠萝刺头王', strength: [22, 162], text: '', numbers: {} },
  boss_yangtao: { name: '杨桃审判官', strength: [22, 164], text: '', numbers: {} },
  boss_peanut: { name: '花生老大', strength: [22, 158], text: '', numbers: {} },
  boss_mushroom: { name: '毒蘑菇教主', strength: [23, 166], text: '', numbers: {} },
  boss_papaya: { name: '木瓜暴脾气', strength: [23, 166], text: '', numbers: {} },
  boss_lianhua: { name: '莲花仙子', strength: [22, 165], text: '', numbers: {} },
  boss_guazi: { name: '瓜子团长', strength: [22, 164], text: '', numbers: {} },
  boss_spider: { name: '蜘蛛草女王', strength: [21, 154], text: '', numbers: {} },
  boss_nepenthe: { name: '猪笼草贪吃王', strength: [22, 160], text: '', numbers: {} },
  boss_seed: { name: '百变种子王', strength: [21, 157], text: '', numbers: {} },
  boss_superSunFlower: { name: '超级向日葵王', strength: [22, 162], text: '', numbers: {} },
  boss_luobo: { name: '萝卜大祭司', strength: [23, 167], text: '', numbers: {} },
  boss_rluobo: { name: '红萝卜猛将', strength: [22, 163], text: '', numbers: {} },
  boss_tanhua: { name: '昙花月仙', strength: [24, 178], text: '', numbers: {} },
  boss_okra: { name: '秋葵不倒翁', strength: [25, 184], text: '', numbers: {} },
  boss_burnfruits: { name: '燃烧果炎王', strength: [26, 189], text: '', numbers: {} },
} satisfies Bosses;
