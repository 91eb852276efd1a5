import type { MatchFight } from '#src/network/messages/matches';
import { playerOf, tellPlain, tellTo } from '../rooms/told';
import type { OwnFight } from './TournamentStore';
import { type Entrant, two } from './Week';

export interface Viewer {
  userId: string;
  /** As the player's client has it. */
  openId: string;
}

/** The record of a fight for one viewer. Only the viewer is named by the open id, all others by their user ids. */
export function tellFight(
  { fight, seats }: OwnFight,
  entrants: readonly Entrant[],
  { openId, userId }: Viewer,
): MatchFight {
  const players = two((seat) => playerOf(entrants[seats[seat]!]!.guest));
  return tellTo(tellPlain(fight, players), userId, openId);
}
