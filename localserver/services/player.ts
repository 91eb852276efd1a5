import { createHash } from 'node:crypto';
import type { PlayerKey } from '../store';

/** Longer ids are hashed: the store's keys have a limited length, but an id comes from a link of any length. */
const LONGEST_ID = 120;

/** Reads an id that a client has sent: text, or a number where the client has one. Null if the value can't be an id. */
export function readId(value: unknown): string | null {
  if (typeof value === 'number') return String(value);
  if (typeof value !== 'string' || !value) return null;
  return value.length <= LONGEST_ID ? value : createHash('sha256').update(value).digest('hex');
}

/** Reads from the fields of a request which player has sent it; null if they don't say. */
export function readPlayer(fields: Readonly<Record<string, unknown>>): PlayerKey | null {
  const gameId = readId(fields.gameId);
  const openId = readId(fields.openId);
  return gameId && openId ? [gameId, openId, readId(fields.serverId) ?? 'null'] : null;
}

/**
 * An id of the player from which luck is drawn. Somebody who guesses the open id, which opens the account, could check
 * the guess by it: so others only see it for players from before `Store.userIdOf` gave random ids.
 */
export const luckIdOf = (player: PlayerKey): string =>
  createHash('sha256').update(String(player)).digest('hex').slice(0, 16);
