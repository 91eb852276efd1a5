import { bonusesOf, giveBonuses } from '#src/battle/run/bonuses';
import { ArenaTalent } from '#src/battle/talents/arena/ArenaTalent';
import { arenaSaveOf } from '#src/battle/talents/arenaSaves';
import { giveTalent } from '#src/battle/talents/matchTalents';
import { RoomTalent } from '#src/battle/talents/room/RoomTalent';
import { talentSaveOf } from '#src/battle/talents/roomSaves';
import type { Lineup } from '#src/battle/units/records';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { ActionPlant } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import type { RoundRow } from '#src/tables/rows/index';
import { allCards } from './collection';
import type { Plan, Prepared } from './Plan';
import { playRound } from './plainPlayer';
import { type Customer, Shopper } from './Shopper';
import { pick, useAfter, useBefore } from './talents';

/** Levels and runes of the units in the row are read from it; of all other plants only the card level is known. */
function customerOf(cardLevel: number, row: Lineup): Customer {
  const units = row.filter((unit) => unit !== null);
  const known = units.map(({ cultivateLV, name }) => [ActionPlant[name], cultivateLV || cardLevel] as const);
  return {
    cards: new Map([...allCards(cardLevel), ...known]),
    runes: new Map(units.map(({ name, runes }) => [ActionPlant[name], runes ?? []])),
  };
}

/** Plays a rival's preparations, the last of them for `round`, and returns the board that they leave. */
export function prepare(plan: Plan, rounds: readonly RoundRow[], round: number, seed: number): Prepared {
  const { bonuses, cardLevel, talent } = plan;
  if (plan.rounds === 0) return { bonuses, row: plan.row, talentSave: null, pick: null };
  const row = PLANT_INFO_to_SAVEPLANTSTAUCK(plan.row);
  const rival = new Shopper(customerOf(cardLevel, row), rounds, seed);
  const { battle } = rival;
  const { left } = battle;
  battle.initData({ plantLeftData: row });
  giveBonuses(left, bonuses);
  giveTalent(battle, true, talent);
  const first = Math.max(1, round - plan.rounds + 1);
  for (rival.round = first; rival.round <= Math.max(first, round); rival.round++) {
    const income = rounds[Math.min(rival.round, rounds.length) - 1]!.sunNum;
    const isLast = rival.round >= round;
    const hasBegun = isLast && !!plan.hasBegun;
    rival.sunshine = hasBegun ? plan.sunshine : (isLast && plan.sunshine) || income;
    left.refreshShop();
    if (!hasBegun) battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
    rival.settle();
    if (plan.pick && isLast) pick(rival, plan.pick);
    // A player who has spent all sunshine has finished the row, too.
    if (!plan.isReady && rival.sunshine > 0) {
      useBefore(rival);
      playRound(rival);
      useAfter(rival);
    }
    battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    rival.settle();
  }
  const board = {
    row: left.buyedPlants.map((unit, place) => unit?.changeToServeData(place) ?? null),
    bonuses: bonusesOf(left),
    talentSave: left.talent instanceof RoomTalent ? talentSaveOf(left.talent) : null,
    pick: left.talent instanceof ArenaTalent ? arenaSaveOf(left.talent) : null,
  };
  battle.destroy();
  return board;
}
