import { type GivenServerUnit, PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { Battle } from '../Battle';
import { Fight } from '../Fight';
import type { World } from '../World';
import type { FightRecord } from './FightRecord';
import { Recorder } from './Recorder';

type ServerLineup = readonly (GivenServerUnit | null)[];

const RESULTS = { [RoundResult.lost]: 0, [RoundResult.drawn]: 2, [RoundResult.won]: 1 };

/** Runs a local fight to its end and hands it out as game servers do. */
export function recordFight(fight: Fight, recorder = new Recorder(fight.battle)): FightRecord {
  const { battle } = fight;
  battle.recorder = recorder;
  fight.start(() => recorder.boards());
  recorder.boards();
  battle.clock.finish();
  return { action_list: recorder.action_list, battle_result: RESULTS[fight.result ?? RoundResult.drawn] };
}

/** Both rows as they were sent in, whatever cards the player has by now. */
export function serverBattle(world: World, left: ServerLineup, right: ServerLineup): Battle {
  const battle = new Battle(world, { mode: GAMEMODE.battle1v1_replay, isFromServer: false });
  battle.setRow(PLANT_INFO_to_SAVEPLANTSTAUCK(left), true);
  battle.setRow(PLANT_INFO_to_SAVEPLANTSTAUCK(right), false);
  return battle;
}

export const computeFight = (world: World, left: ServerLineup, right: ServerLineup): FightRecord =>
  recordFight(new Fight(serverBattle(world, left, right)));
