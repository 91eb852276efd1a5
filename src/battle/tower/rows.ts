import { PlantCategories } from '#src/enums/team';
import type { CardLevelRow, CardSkillRow, FightCardRow, FightCardSkillRow } from '#src/tables/rows/index';
import { type PerLevel, STARS } from '#src/tables/rows/levels';
import type { TowerBossRow, TowerBossSkillRow } from '#src/tables/server/index';

/** A unit of the tower as the card of a plant. */
export interface TowerCard {
  card: CardLevelRow;
  skill: CardSkillRow;
}

const cardOf = (cardID: number, cardName: string, strength: string): CardLevelRow => ({
  cardID,
  cardName,
  cardType: PlantCategories.Other,
  rank: 6,
  quality: 1,
  weight: 0,
  lock: 8,
  itemtype: 0,
  skillID: cardID,
  talentID: 0,
  ascendLv: 101,
  way: '',
  Choose: 0,
  DefaultValidCount: 0,
  ...(Object.fromEntries(STARS.map((star) => [`attackhp${star}`, strength])) as PerLevel<'attackhp'>),
});

/** Makes the card of a boss. The card's stars change nothing. */
export function towerBossCard(row: TowerBossRow, skill: TowerBossSkillRow): TowerCard {
  const numbers = STARS.flatMap((star) => [
    [`Lv${star}Skill`, skill.skillLv1],
    [`Lv${star}SupSkill`, `${skill.skill3}|${skill.skill3}`],
  ]);
  return {
    card: cardOf(row.bossId, row.cardName, skill.attackHp1),
    skill: {
      SkillID: row.bossId,
      Card: row.cardName,
      CardInformation: skill.skill1,
      Information: skill.skill0,
      SkillTime: 1,
      SuperType: Number(skill.skill3) ? 2 : 0,
      ...Object.fromEntries(numbers),
    } as CardSkillRow,
  };
}

/** Makes the card of a helper, which stands in no row and so needs no strength. */
export const helperCard = (row: FightCardRow, skill: FightCardSkillRow): TowerCard => ({
  card: cardOf(row.FightCard1, row.Card, '1|1'),
  skill,
});
