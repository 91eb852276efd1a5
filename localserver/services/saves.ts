import type { FastifyInstance } from 'fastify';
import { type SaveReply, type SaveVersionReply, savePaths } from '#src/network/messages/http';
import { deployment } from '#src/platform/records/deployment';
import type { PlayerKey, Store } from '../store';
import { type JsonObject, parseObject } from './json';
import { readId, readPlayer } from './player';

const BASE = '/minibigdataserver';
/** The reply to an invalid request. It has no `data`, which the client would take for the record of a new player. */
const REFUSED = JSON.stringify({ code: 1001, msg: '传入参数不符合规范' });

function readKey(fields: JsonObject): [...PlayerKey, dataKey: string] | null {
  const player = readPlayer(fields);
  const dataKey = readId(fields.dataKey);
  return player && dataKey ? [...player, dataKey] : null;
}

/** Stores the records that clients keep by themselves, and sends them back. */
export function addSaves(app: FastifyInstance, store: Store, now: () => number): void {
  const { saves } = store;
  app.get<{ Querystring: JsonObject }>(BASE + savePaths.version, async ({ query }) => {
    const key = readKey(query);
    if (!key) return REFUSED;
    const version = saves.get(key)?.version ?? 0;
    return JSON.stringify({ code: 0, data: { version, server_time: now() } } satisfies SaveVersionReply);
  });

  app.get<{ Querystring: JsonObject }>(BASE + savePaths.read, async ({ query }) => {
    const key = readKey(query);
    if (!key) return REFUSED;
    return JSON.stringify({ code: 0, data: saves.get(key)?.data ?? '' } satisfies SaveReply);
  });

  app.post(BASE + savePaths.write, async ({ body }) => {
    const upload = parseObject(body) ?? {};
    const { data } = upload;
    const key = readKey(upload);
    const version = Number(upload.version);
    const [gameId, openId, serverId, name] = key ?? [];
    const hasAccount = key && store.accounts.doesExist([gameId!, openId!, serverId!]);
    // The client saves under no other names than these.
    const isOurs = name === gameId || name === deployment.platform.gamepath;
    if (!hasAccount || !isOurs || typeof data !== 'string' || !data || !Number.isSafeInteger(version) || version < 1)
      return REFUSED;
    await store.change(() => {
      // an upload may be overtaken by a later one
      if (version >= (saves.get(key)?.version ?? 0)) saves.put(key, { version, data });
    });
    return JSON.stringify({ code: 0 });
  });
}
