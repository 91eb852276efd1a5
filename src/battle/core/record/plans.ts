import type { Plan, SkillForm } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import { HitBook, type HitNumbers } from './HitBook';
import type { ServerSkill, SideSkill } from './serverSkill';

export interface GivenPlan {
  plan: Plan;
  book: HitBook;
}

/** Turns a skill of the record into the plan that the unit would have made itself, with all that came of it. */
export function planOf(unit: Plant, given: ServerSkill): GivenPlan {
  const other = typeof given.other === 'object' ? given.other : null;
  // A turn may have held nothing but a silence for this unit.
  const skill = given.left || given.right || !other ? given : { ...given, ...other };
  const book = new HitBook();
  const targets: Plant[] = [];
  const each: number[] = [];
  for (const isLeft of [true, false]) {
    const side = isLeft ? skill.left : skill.right;
    const row = unit.battle.getAllPlants(isLeft);
    for (const [place, hit] of side ? hitsOf(side) : []) {
      const target = row[place];
      if (!target) continue;
      targets.push(target);
      each.push(Math.abs(hit?.hp ?? 0));
      if (hit) book.write(target, hit);
    }
    // Some skills also strike units that aren't their targets.
    side?.sdNum?.forEach((hp, place) => {
      if (hp && row[place] && !side.indexs.includes(place)) book.write(row[place], hitOf(hp, side.shieldNum?.[place])!);
    });
  }
  const side = skill.left ?? skill.right;
  const silence = other?.left ?? other?.right ?? side;
  const silencedRow = unit.battle.getAllPlants(!!(other ?? skill).left);
  if (silence?.silenceRounds) book.silenced.push(...silence.indexs.flatMap((place) => silencedRow[place] ?? []));
  const isOwnDeath = skill.wither || !unit.isDiaoLinPlant();
  return {
    book,
    plan: {
      targets,
      hp: side?.subHp,
      att: side?.subAtt,
      harm: Math.max(0, ...each),
      each,
      times: side?.generalFloatNum ?? 1,
      silenceRounds: silence?.silenceRounds ?? 0,
      summons: PLANT_INFO_to_SAVEPLANTSTAUCK(side?.cloneInfo).filter((record) => record !== null),
      index: side?.cloneInfo?.[0]?.index ?? unit.place,
      type: skill.type as SkillForm,
      isTalent: skill.talentType === PlantTalentType.plantSkillChange,
      subType: skill.subType ?? 0,
      askedBy: isOwnDeath ? null : unit,
    },
  };
}

/** The places that the skill reaches, in order; null for a unit that it doesn't hit. */
function hitsOf({ indexs, lpAttInfo, sdNum, shieldNum }: SideSkill): [place: number, hit: HitNumbers | null][] {
  if (lpAttInfo)
    return lpAttInfo.map(({ plantIndex, damage, currentShield }) => [plantIndex, hitOf(damage, currentShield)]);
  return indexs.map((place) => [place, hitOf(sdNum?.[place], shieldNum?.[place])]);
}

const hitOf = (hp: number | null = null, shield: number | null = null): HitNumbers | null =>
  hp === null && shield === null ? null : { hp: hp ?? 0, shield: shield ?? 0, isAbsorbed: hp === null };
