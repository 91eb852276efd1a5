import { strToU8, zipSync } from 'fflate';
import type { RuntimeKey } from '#src/tables/runtimeKey';
import { sheets } from './sheets';

/** Every runtime plays with the same tables, each under its own name. */
const keys: readonly RuntimeKey[] = ['qq', 'wx_0', 'wx_1', 'tt_1'];

/**
 * The table archives by the names of their files, without `.bin`. The same tables always give the same bytes. They aren't
 * compressed: the server does that better, for all sheets together.
 */
export function packTables(): Record<string, Uint8Array> {
  const entries = Object.entries(sheets).map(([name, rows]) => [`${name}.json`, strToU8(JSON.stringify(rows))]);
  const archive = zipSync(Object.fromEntries(entries), { level: 0, mtime: '2020-01-01T00:00:00' });
  return Object.fromEntries(keys.map((key) => [`config_${key}`, archive]));
}
