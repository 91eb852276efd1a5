import { afterEach, beforeEach, expect, test } from 'vitest';
import { getSkillDataForLv, getSuperNumDataForLv } from '#src/framework/spare/tzUtils/texts';
import {
  bindPlantSkills,
  getPlantSkill,
  getPlantSkillShow,
  getPlantSkillUpShow,
  getTowerBossPlantSkillShow,
} from '#src/framework/text/plantSkills';

const plant = 1;
const skill = {
  CardInformation: '',
  Information: '攻击+n，生命+m',
  Lv1SupSkill: '1|5',
  Lv2SupSkill: '1|5',
  Lv3SupSkill: '2|6',
};
const numbers = [[], [0, 3], [0, 3], [4, 3]];
const bare = (text: string) => text.replace(/<\/?b>|<color=#000000>|<\/color>$/g, '').replace(/<\/color>$/, '');

beforeEach(() =>
  bindPlantSkills({
    MaxStar: 16,
    getCfg: () => ({ cardID: plant, cardName: '草莓', skillID: 7 }),
    getSkillInfoCfg: () => skill,
    getSkillNomalData: (_row, _isSuper, level) => numbers[level] ?? '',
    getPlantOrSkinName: () => '小莓',
    getOwnLevel: () => 3,
    getServerSkill: (id) => (id === plant ? { lvSkill1: '3', lvSuperSkill2: '5' } : null),
  }),
);
afterEach(() => bindPlantSkills(null));

test.each([
  ['a clause goes with its zero number', 1, false, '&吃n个，&得n个', '得3个'],
  ['numbers in turn', 3, false, '&吃n个，&得n个', '吃4个，得3个'],
  ['the plain form', 3, false, '加m[，并复活]', '加2'],
  ['the super form', 3, true, '加m[，并复活]', '加6，并复活'],
  ['the name of the skin', 3, false, '草莓攻击', '小莓攻击'],
])('%s', (_, level, isSuper, text, expected) => {
  expect(bare(getPlantSkillShow(plant, level, isSuper, {}, text))).toBe(expected);
});

test('without a level the skill text is that of the player’s own plant', () => {
  expect(bare(getPlantSkill(plant, undefined, {}, false, '加n'))).toBe('加4');
});

test('the numbers of the server are found by a plant or its row', () => {
  expect(getSkillDataForLv(null, undefined, plant)).toBe('3');
  expect(getSuperNumDataForLv({ id: plant }, 2, 0)).toBe('5');
});

test('the skill text of a tower boss includes its bonuses', () => {
  expect(bare(getTowerBossPlantSkillShow([10], plant, 3, false, {}, '加n|减n'))).toBe('加14|减3');
});

test('the upgrade preview shows what grows, and nothing when nothing does', () => {
  expect(getPlantSkillUpShow(plant, 2, false, {})).toBe('');
  expect(getPlantSkillUpShow(plant, 3, false, {})).toContain('(<color=#FFFFFF>1</color><color=#41EB41> ➤ 2</color>)');
  expect(getPlantSkillUpShow(plant, 17, false, {})).toContain('技能已升至最高效果。');
});
