import type { Battle } from '#src/battle/core/Battle';
import type { BattleEvent } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import type { Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';
import type { Rune } from './Rune';

const PAUSE = 0.01;

/** The units whose runes are asked: in the waves that begin a fight, those that stood at the given places then. */
function wearers(battle: Battle, { eventTime, param }: BattleEvent, isLeft: boolean): readonly (Plant | null)[] {
  const isWave = eventTime === SkillTime.GameBeginPre || eventTime === SkillTime.GameBegin;
  if (isWave && param) {
    const row = battle.side(isLeft).gamebeginpre_gamebegin_arr;
    return param.map((place) => row[place] ?? null);
  }
  const isDeath = eventTime === SkillTime.SelfDie || eventTime === SkillTime.TeamOneDie;
  return battle.getAllPlants(isLeft).filter((unit) => unit && (isDeath || !unit.isDie));
}

function hears({ plant, skillTime }: Rune, event: BattleEvent): boolean {
  const isOwnDeath = event.eventTime === SkillTime.TeamOneDie && event.plant === plant;
  return skillTime.includes(event.eventTime) || (isOwnDeath && skillTime.includes(SkillTime.SelfDie));
}

/** Runs the runes of a side that answer this event, one after the other; null when there are none. */
export function luncherRuneSkill(battle: Battle, event: BattleEvent, isLeft: boolean): Steps | null {
  const runes = wearers(battle, event, isLeft).flatMap((unit) =>
    unit ? unit.runeList.filter((rune) => hears(rune, event)) : [],
  );
  return runes.length > 0 ? launch(battle, runes, event) : null;
}

function* launch(battle: Battle, runes: readonly Rune[], event: BattleEvent): Steps {
  for (const rune of runes) {
    // `clock.all` keeps an error in one rune from stopping the others.
    yield battle.clock.all([rune.launchingSkills(event)]);
    yield PAUSE;
  }
}
