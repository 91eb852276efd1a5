import type { Battle } from '#src/battle/core/Battle';
import type { BattleEvent } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { aimOf, type Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import { SkillTime } from '#src/enums/skill';
import type { TalentCall } from './PlantTalent';
import { plantTalents } from './plantTalents';

const PAUSE = 0.01;

/** Moments at which the event's unit stands there no more, or not yet. */
const ELSEWHERE: readonly SkillTime[] = [
  SkillTime.Sell,
  SkillTime.SelfHeChengToDisappear,
  SkillTime.PlantTalentDel,
  SkillTime.TeamOneBorn,
];

/** The units whose talents are asked: the row, and the event's own unit if it isn't in the row. */
function candidates(battle: Battle, { eventTime, plant }: BattleEvent, isLeft: boolean): readonly (Plant | null)[] {
  const row = battle.getAllPlants(isLeft);
  return plant?.isValid && ELSEWHERE.includes(eventTime) && !row.includes(plant) ? [...row, plant] : row;
}

function momentOf({ eventTime, plant }: BattleEvent, unit: Plant): SkillTime {
  if (eventTime !== SkillTime.SelfBorn && eventTime !== SkillTime.TeamOneBorn) return eventTime;
  return unit === plant ? SkillTime.SelfBorn : SkillTime.TeamOneBorn;
}

/** Runs the talents of a side that answer this event, one after the other; null when there are none. */
export function luncherPlantTalentSkill(battle: Battle, event: BattleEvent, isLeft: boolean): Steps | null {
  const units = candidates(battle, event, isLeft).filter((unit) => unit !== null && hears(unit, event)) as Plant[];
  return units.length > 0 ? launch(units, event) : null;
}

function hears(unit: Plant, event: BattleEvent): boolean {
  const { id } = unit.talentSkillIdData;
  const isSilent = unit.isDie && id === PlantTalentType.plantCategoriesAdd;
  return !isSilent && !!plantTalents[id]?.moments.includes(momentOf(event, unit));
}

function* launch(units: readonly Plant[], event: BattleEvent): Steps {
  for (const unit of units) {
    const call = callOf(unit, event);
    const { id } = unit.talentSkillIdData;
    for (const plan of (call && plantTalents[id]!.launch(call)) ?? []) luncherTalentWithId(unit, id, plan);
    yield PAUSE;
  }
}

/** Returns what the unit's talent needs to run; null while the unit's star is too low for it. */
function callOf(unit: Plant, event: BattleEvent): TalentCall | null {
  const { paramIntArr: numbers, talentLv } = unit.getTalentParam();
  if (talentLv === 0) return null;
  const [, mode = '', about = ''] = unit.talentSkillIdData.talentStr.split('|');
  return { unit, event, moment: momentOf(event, unit), isOwn: event.plant === unit, numbers, mode, about };
}

/** What a talent does in a fight goes through here, so that it can be written down and played back. */
export function luncherTalentWithId(unit: Plant, type: PlantTalentType, plan: Plan): void {
  const over = unit.battle.recorder?.begin({ unit, type: 'talent', plan, talentType: type, actsAlone: !plan.targets });
  plantTalents[type]?.perform?.(unit, aimOf(plan));
  over?.();
}
