import { vi } from 'vitest';
import { serverTables as contentTables } from '#content/serverTables';
import { Component, Node } from '#engine';
import { makeBattle } from '#src/battle/run/makeBattle';
import { buildRun } from '#src/battle/run/root';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { Host } from '#src/platform/host';
import { vq_common } from '#src/platform/vq_common';
import { buildPlayer } from '#src/player/root';
import { Card_Level_Config } from '#src/tables/configs';
import type { CardLevelRow } from '#src/tables/rows/index';
import { type CardConfigRow, type ServerTables, serverTables } from '#src/tables/server/index';
import { type Answers, answer } from '#tests/kit/answer';
import { platformWorld } from '#tests/platform/fixture';

interface World {
  /** Where the game runs; by default a browser. */
  host?: Partial<Host>;
  /** What the cloud holds of the player; without it the player is new. */
  save?: object | null;
  /** What the login reply tells; null before the login. A function is asked once the world's clock runs. */
  server?: object | (() => object) | null;
  mode?: GAMEMODE;
  tables?: Partial<ServerTables>;
  /** Plants of the game by id, with their rank and school. */
  plants?: Record<number, [rank: number, school: number]>;
  /** What the game above the record answers. */
  upper?: Answers;
}

/** A player who has just come in, with a server behind the network. */
export async function playerWorld(world: World = {}) {
  const { save = {}, server = {}, mode = GAMEMODE.main, plants } = world;
  const platform = platformWorld({ host: world.host, platform: { version: '2.0.0' } });
  const tables = plants ? { cardConfig: cardRows(plants), ...world.tables } : world.tables;
  serverTables.allConfigData = { ...contentTables, ...tables };
  Card_Level_Config.InitDataWith(levelRows(serverTables.allConfigData.cardConfig));
  Object.assign(gg.tzUtils, { showToastItem() {} });
  buildRun();
  gg.gameMgr.useBattles(makeBattle);
  buildPlayer();
  answer(world.upper ?? {});
  vi.spyOn(vq_common.mpsdk, 'openid', 'get').mockReturnValue('player-1');
  vi.spyOn(vq_common.mpsdk, 'userinfo', 'get').mockReturnValue({
    nickName: '小苗',
    avatarUrl: 'http://game.test/a.png',
  });
  const events: string[] = [];
  const emit = gg.eventManager.emit.bind(gg.eventManager) as (name: string, ...values: unknown[]) => void;
  gg.eventManager.emit = (name: string, ...values: unknown[]) => {
    events.push(
      [
        name,
        ...values.map((value) =>
          value instanceof Component || value instanceof Node ? value.constructor.name : JSON.stringify(value),
        ),
      ].join(' '),
    );
    emit(name, ...values);
  };
  const reports = vi.spyOn(vq_common.mpsdk, 'tdReport');
  gg.gameMgr.setGameMode(mode);
  gg.userMgr.setDataFormServer(save);
  if (server) {
    answer({ login: { loginServerOver: true } });
    vq_common.servertime.setServertime(platform.clock.now());
    gg.userMgr.initServerData(typeof server === 'function' ? server() : server);
  }
  await platform.pass(100);
  platform.server.requests.length = 0;
  events.length = 0;

  const uploads = () => platform.server.to('saveBigData').length;
  return { ...platform, user: gg.userMgr, events, reports, uploads };
}

const cardRows = (plants: Record<number, [number, number]>) =>
  Object.entries(plants).map(([id, [rank, type]]) => ({
    id: Number(id),
    rank,
    type,
    name: `植物${id}`,
    quality: 1,
  })) as unknown as CardConfigRow[];

const levelRows = (rows: readonly CardConfigRow[]) =>
  rows.map(({ id, rank, type, name, quality }) => ({
    cardID: id,
    rank,
    cardType: type,
    cardName: name,
    quality,
  })) as unknown as CardLevelRow[];

/** Owned plants as the server tells them. */
export const owned = (levels: Record<number, number>) => ({
  userCardMap: Object.fromEntries(
    Object.entries(levels).map(([id, level]) => [id, JSON.stringify({ id: Number(id), level, excessCardsNum: 0 })]),
  ),
});
