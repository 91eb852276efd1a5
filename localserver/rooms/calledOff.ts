import { Call } from '../requests/Call';
import type { Store } from '../store';
import type { Seated } from './RoomStore';
import { rules } from './rules';

/** Takes a player out of a room, and gives back what it has cost. Call it within `store.change`. */
export function callOffFor(store: Store, id: string, seated: Seated, now: number): void {
  const { mode, player } = seated;
  store.roomStore.unseat(player, { id, mode });
  if (!store.accounts.get(player)) return;
  try {
    const call = new Call(store, now, player);
    rules[mode].calledOff?.(call, id);
    call.save();
  } catch (error) {
    console.error(`${player} has nothing back for room ${id}:`, error);
  }
}

/**
 * Call it within `store.change`: ends a room for all players who still have a seat there. The room isn't read, since
 * that may be what fails.
 */
export function closeRoom(store: Store, id: string, now: number): Seated[] {
  const players = store.roomStore.seatedIn(id);
  for (const seated of players) callOffFor(store, id, seated, now);
  store.roomStore.forget(id);
  store.replays.giveUp(id);
  store.tournament.roomEnded();
  return players;
}
