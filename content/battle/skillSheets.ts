import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { CardSkillRow, CardTalentRow } from '#src/tables/rows/index';
import { perLevel } from './levels';
import { type Growth, grown, type SkillFacts } from './skills/facts';
import { skills } from './skills/index';

const told = Object.entries(skills).map(([name, facts]) => ({ id: ActionPlant[name as PlantName], name, facts }));

const numbersAt = (numbers: Readonly<Record<string, Growth>>, level: number): string =>
  Object.values(numbers)
    .map((growth) => grown(growth, level))
    .join('|');

/** 0: super units use the normal numbers; 1: their own; 2: the columns hold the two counts. */
const superType = ({ count, superNumbers }: SkillFacts) => (count ? 2 : superNumbers ? 1 : 0);

export const skillSheet: readonly CardSkillRow[] = told.map(({ id, name, facts }) => ({
  SkillID: id,
  Card: name,
  CardInformation: facts.text,
  Information: facts.text,
  SkillTime: 0,
  SuperType: superType(facts),
  ...Object.fromEntries(
    Object.entries(perLevel('Lv', (level) => level)).flatMap(([column, level]) => [
      [`${column}Skill`, numbersAt(facts.numbers, level)],
      [
        `${column}SupSkill`,
        facts.count
          ? facts.count.map((count) => grown(count, level)).join('|')
          : numbersAt({ ...facts.numbers, ...facts.superNumbers }, level),
      ],
    ]),
  ),
})) as unknown as readonly CardSkillRow[];

/** The card levels at which a talent reaches its levels 1, 2 and 3. A card at level 6 shows its fifth star. */
const TALENT_LEVELS = [6, 10, 14] as const;

export const talentSheet: readonly CardTalentRow[] = told.flatMap(({ id, facts: { talent } }) => {
  if (!talent) return [];
  const { name, kind, from = TALENT_LEVELS, numbers, text } = talent;
  const at = (level: number): string =>
    Object.values(numbers)
      .map((values) => values[level])
      .join('|');
  return [
    {
      talentID: id,
      talentName: name,
      talent: kind,
      talentInformation: typeof text === 'string' ? text : text.join('$'),
      lv1Start: from[0] - 1,
      lv2Start: from[1] - 1,
      lv3Start: from[2] - 1,
      lv1Talent: at(0),
      lv2Talent: at(1),
      lv3Talent: at(2),
    },
  ];
});
