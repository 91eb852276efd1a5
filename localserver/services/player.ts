import type { PlayerKey } from '../store';

const LONGEST_ID = 120;

/** An id as it arrives: text, or a number where the client has one. Null when it can't be one. */
export function readId(value: unknown): string | null {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && value !== '' && value.length <= LONGEST_ID ? value : null;
}

/** Who asks; null when the fields don't tell. */
export function readPlayer(fields: Readonly<Record<string, unknown>>): PlayerKey | null {
  const gameId = readId(fields.gameId);
  const openId = readId(fields.openId);
  return gameId && openId ? [gameId, openId, readId(fields.serverId) ?? 'null'] : null;
}
