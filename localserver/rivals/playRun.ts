import type { UnitRecord } from '#src/battle/units/records';
import { lean } from '../fights/leanRow';
import { type Cards, teamOf } from './collection';
import { ROUNDS, type RunOrder, styleOf } from './contenders';
import { playRound } from './plainPlayer';
import { playByPlan, teamFor } from './planner';
import { RobotAdventure, type Stand } from './RobotAdventure';

/** A number of finished runs with which a player meets all robots. */
const GROWN_UP = 50;
/** Number of plants that the rival has drawn. */
const DRAWN = 20;

const raised = (cards: Cards, level: number): Cards => new Map([...cards.keys()].map((id) => [id, level]));

/**
 * A stored unit in a third of its length: without empty fields, except for three that would mean something else if they
 * were missing.
 */
const leanUnit = (unit: UnitRecord): UnitRecord => {
  const { baseOtherData, eatGrowth, name } = unit;
  return { ...lean(unit), name, baseOtherData, eatGrowth };
};

/** Plays a rival's adventure without the game's screens, and returns the row of each round. */
export function playRun({ level, rival }: RunOrder, seed = 1 + rival): Stand[] {
  const { wish } = styleOf(rival);
  const cards = wish ? teamFor(wish, level) : raised(teamOf({ drawn: DRAWN, levels: [] }, seed), level);
  const run = new RobotAdventure({ cards, finished: GROWN_UP }, seed);
  const stands = Array.from({ length: ROUNDS }, () => {
    if (wish) playByPlan(run, wish);
    else playRound(run);
    run.fight();
    const { bonuses, row } = run.stand;
    return { bonuses, row: row.map((unit) => unit && leanUnit(unit)) };
  });
  run.battle.destroy();
  return stands;
}
