import { ANY_SCHOOL, PlantCategories } from '#src/enums/team';
import type { BossSkillRow, CardLevelRow, CardSkillRow } from '#src/tables/rows/index';
import { type CardLevel, type PerLevel, STARS } from '#src/tables/rows/levels';

/** The column of a boss's numbers, by the school that its level demands. Outside of levels, the first one counts. */
const columns: Partial<Record<number, 2 | 3 | 4 | 5 | 6 | 7 | 8>> = {
  [PlantCategories.Other]: 2,
  [PlantCategories.Guo]: 3,
  [PlantCategories.Flower]: 4,
  [PlantCategories.Ke]: 5,
  [PlantCategories.Cai]: 6,
  [PlantCategories.Ghost]: 7,
  [ANY_SCHOOL]: 8,
};
const columnOf = (condition?: number) => (condition === undefined ? 1 : (columns[condition] ?? 1));

const atEveryStar = <Name extends string>(name: (star: CardLevel) => Name, value: string) =>
  Object.fromEntries(STARS.map((star) => [name(star), value]));

/** A boss as the card of a plant whose stars change nothing. */
export const bossCard = (row: BossSkillRow, condition?: number): CardLevelRow => ({
  cardID: row.bossid,
  cardName: row.cardname,
  cardType: PlantCategories.Other,
  rank: 6,
  quality: 1,
  weight: 0,
  lock: 8,
  itemtype: 0,
  skillID: row.bossid,
  talentID: 0,
  ascendLv: 0,
  way: '',
  Choose: 0,
  DefaultValidCount: 0,
  ...(atEveryStar((star) => `attackhp${star}`, row[`attackhp${columnOf(condition)}`]) as PerLevel<'attackhp'>),
});

/** Joins a world boss's skills, which its table row lists one by one with their numbers, into one text. */
function inOne(text: string, numbers: string): { text: string; numbers: string } {
  if (!numbers.includes(',')) return { text, numbers };
  const groups = numbers.split(',').map((group) => group.split('|'));
  const skills = text.split('|');
  const told = skills.flatMap((skill, i) => groups[i]?.slice(0, skill.split('n').length - 1) ?? []);
  return { text: skills.join('；'), numbers: told.join('|') };
}

export const bossSkill = (row: BossSkillRow, condition?: number): CardSkillRow => {
  const { numbers, text } = inOne(row.skillinfo, row[`skillv${columnOf(condition)}`]);
  return {
    SkillID: row.bossid,
    Card: String(row.bossid),
    CardInformation: text,
    Information: text,
    SkillTime: 1,
    SuperType: 0,
    ...atEveryStar((star) => `Lv${star}Skill`, numbers),
    ...atEveryStar((star) => `Lv${star}SupSkill`, numbers),
  } as CardSkillRow;
};
