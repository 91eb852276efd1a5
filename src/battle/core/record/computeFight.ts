import { giveTalent, type TalentRecord } from '#src/battle/talents/matchTalents';
import { type GivenServerUnit, PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { ghostGivers } from '#src/enums/ghostGivers';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { Battle } from '../Battle';
import { Fight } from '../Fight';
import type { World } from '../World';
import type { FightRecord } from './FightRecord';
import { Recorder } from './Recorder';

type ServerLineup = readonly (GivenServerUnit | null)[];

const RESULTS = { [RoundResult.lost]: 0, [RoundResult.drawn]: 2, [RoundResult.won]: 1 };

/** Runs a local fight to its end and returns its record, in the form that game servers use. */
export function recordFight(fight: Fight, recorder = new Recorder(fight.battle)): FightRecord {
  const { battle } = fight;
  battle.recorder = recorder;
  fight.start(() => recorder.boards());
  recorder.boards();
  battle.clock.finish();
  return { action_list: recorder.action_list, battle_result: RESULTS[fight.result ?? RoundResult.drawn] };
}

/** Makes a battle with both rows as they were sent in, whatever cards the player has by now. */
export function serverBattle(world: World, left: ServerLineup, right: ServerLineup): Battle {
  const battle = new Battle(world, { mode: GAMEMODE.battle1v1_replay });
  setRow(battle, left, true);
  setRow(battle, right, false);
  return battle;
}

function setRow(battle: Battle, lineup: ServerLineup, isLeft: boolean): void {
  battle.setRow(PLANT_INFO_to_SAVEPLANTSTAUCK(lineup), isLeft);
  // Ghosts that come during the fight get what units of the row have added to the shop's ghosts: `countOneGame`.
  for (const [id, given] of new Map(lineup.map((unit) => [unit?.id, unit?.countOneGame ?? 0]))) {
    if (!id || !given) continue;
    const givesHp = ghostGivers.some((giver) => giver.id === id && giver.gives === 'hp');
    battle.side(isLeft).addShopGhostAddData(givesHp ? given : 0, givesHp ? 0 : given, id);
  }
}

/** What belongs to a fight between players besides their rows. */
export interface MatchTerms {
  leftTalent?: TalentRecord | null;
  rightTalent?: TalentRecord | null;
  isRightFirst?: boolean;
}

export function matchFight(
  world: World,
  left: ServerLineup,
  right: ServerLineup,
  { isRightFirst, leftTalent, rightTalent }: MatchTerms = {},
): Fight {
  const battle = serverBattle(world, left, right);
  giveTalent(battle, true, leftTalent);
  giveTalent(battle, false, rightTalent);
  return new Fight(battle, isRightFirst);
}

export const computeFight = (...match: Parameters<typeof matchFight>): FightRecord => recordFight(matchFight(...match));
