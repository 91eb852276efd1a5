import type { AddressInfo } from 'node:net';
import Fastify from 'fastify';
import { requests } from './requests';
import { addArchives } from './services/archives';
import { answerInTurn, limitHeld, refuseForeignNames } from './services/callers';
import { addFiles } from './services/files';
import { GameServer } from './services/gameServer';
import { speakJson } from './services/json';
import { addOperations } from './services/operations';
import { addSaves } from './services/saves';
import { announce } from './socket/announce';
import { attachSocket } from './socket/attachSocket';
import { LuckyRivals } from './socket/notices';
import { Store } from './store';
import { testersAt } from './testers';
import { Hall } from './tournament/Hall';

/**
 * In milliseconds. A request that isn't complete after this time is given up, and so is an answer if the client takes
 * nothing of it for as long.
 */
const PATIENCE = 60_000;

export interface ServerOptions {
  host: string;
  /** Other names under which players reach the server, such as that of a proxy. */
  names?: readonly string[];
  /** 0 takes any free port. */
  port: number;
  /** Folder of the built game. */
  root: string;
  /** Folder for the stored data of players. */
  dataDir: string;
  /** Milliseconds. */
  now?: () => number;
}

export interface RunningServer {
  /** Ends in "/". */
  address: string;
  close(): Promise<void>;
}

export async function startServer(options: ServerOptions): Promise<RunningServer> {
  const { host, names = [], port, root, dataDir, now = Date.now } = options;
  const app = Fastify({ forceCloseConnections: true, requestTimeout: PATIENCE, connectionTimeout: PATIENCE });
  const store = new Store(dataDir);

  const testers = testersAt(host, names);
  const game = new GameServer(requests, store, now, testers);
  let tellPlayers = (): void => {};
  let isClosing = false;
  const carryOut = async (): Promise<void> => {
    // While the server closes, fights that are cut off report their end, too.
    if (isClosing) return;
    // What fails is tried again with the next second.
    await game.carryOut().catch((error) => console.error('What has fallen due waits:', error));
    tellPlayers();
  };
  store.rooms.onPlayed = carryOut;
  store.tournament.onPlayed = carryOut;
  const clock = setInterval(carryOut, 1000);
  app.addHook('onClose', () => {
    isClosing = true;
    clearInterval(clock);
    tellPlayers = () => {};
    return store.close();
  });

  answerInTurn(app);
  limitHeld(app);
  refuseForeignNames(app, [host, ...names], testers.length === 0);
  await addFiles(app, root);
  addArchives(app);
  await app.register(async (services) => {
    speakJson(services);
    addOperations(services, testers);
    addSaves(services, store, now);
    game.addTo(services);
  });

  const socket = await attachSocket(app, {
    accounts: store.accounts,
    userIdOf: (player) => store.userIdOf(player),
    now,
    game,
    hall: new Hall(store, now),
    heard: (player) => {
      store.rooms.heard(player, now());
      store.rooms.searches.arena.heard(player, now());
    },
    left: (player) => store.rooms.searches.arena.cancel(player),
  });
  game.onRooms = (changes) => announce(socket, changes);
  game.onNotice = (notice) => socket.sendNotice(notice);
  const rivals = new LuckyRivals();
  tellPlayers = () => {
    socket.tellHall();
    for (const notice of rivals.news(now())) socket.sendNotice(notice);
  };

  await app.listen({ host, port });
  const { port: taken } = app.server.address() as AddressInfo;
  const name = host.includes(':') ? `[${host}]` : host;
  return { address: `http://${name}:${taken}/`, close: () => app.close() };
}
