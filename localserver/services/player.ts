import { createHash } from 'node:crypto';
import type { PlayerKey } from '../store';

/** The store's keys have an end; links that players share can be of any length. */
const LONGEST_ID = 120;

/** An id as it arrives: text, or a number where the client has one. Null when it can't be one. */
export function readId(value: unknown): string | null {
  if (typeof value === 'number') return String(value);
  if (typeof value !== 'string' || !value) return null;
  return value.length <= LONGEST_ID ? value : createHash('sha256').update(value).digest('hex');
}

/** Who asks; null when the fields don't tell. */
export function readPlayer(fields: Readonly<Record<string, unknown>>): PlayerKey | null {
  const gameId = readId(fields.gameId);
  const openId = readId(fields.openId);
  return gameId && openId ? [gameId, openId, readId(fields.serverId) ?? 'null'] : null;
}

/**
 * A number of the player's own, by which luck is drawn. Who guesses his open id, which opens his account, can check it by
 * this; so others know by it only who was there before `Store.userIdOf` gave random ones.
 */
export const luckIdOf = (player: PlayerKey): string =>
  createHash('sha256').update(String(player)).digest('hex').slice(0, 16);
