import { type MatchFight, PeakFinalsState } from '#src/network/messages/matches';
import type { PeakFightDataType } from '#src/network/messages/tournament';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { tellTo } from '../rooms/told';
import { type Telling, tell } from '../socket/answering';
import type { Scene } from './scene';
import { tellFight, type Viewer } from './told';
import type { Match } from './Week';

/** A fight of a match; null when there is none, or when it lies ahead. */
function fightOf(scene: Scene, match: Match, round: number, viewer: Viewer): MatchFight | null {
  const { entrants, store, week } = scene;
  const seen = scene.see(match);
  const isThere = round < seen.round || (round === seen.round && seen.state !== PeakFinalsState.prepare);
  if (!isThere) return null;
  const kept = store.tournaments.fight(week.number, match.id, round);
  if (kept) return tellFight({ fight: kept, seats: match.seats }, entrants, viewer);
  const fight = match.room && store.roomStore.fight(match.room, round, 0);
  return fight ? tellTo(fight, viewer.userId, viewer.openId) : null;
}

/** The message with the record of a fight. Empty `fightData` tells the client that there is nothing more to be seen. */
export function tellRecord(
  scene: Scene,
  match: Match,
  round: number,
  type: PeakFightDataType,
  viewer: Viewer,
): Telling {
  const fight = fightOf(scene, match, round, viewer);
  const fightData = fight ? JSON.stringify(fight) : '';
  return tell(ProtoEventType.ProtoChampionshipsResFightDataS2C, { id: match.id, round, type, fightData });
}
