import crypto from 'node:crypto';
import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { syncBuiltinESMExports } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { assets, Component, director, Node, type RandomSource, seededRandom, services } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { type RunningServer, startServer } from '#localserver/main';
import { Store } from '#localserver/store';
import { makeBattle } from '#src/battle/run/makeBattle';
import { madePrefab } from '#src/battle/screen/madePrefabs';
import { Headless, settled } from '#src/engine/headless/Headless';
import { plugManagers } from '#src/features/managers';
import { gg } from '#src/framework/gg';
import { openMainScene } from '#src/game';
import { network } from '#src/network/http/send';
import { type StandardSocket, sockets } from '#src/network/socket/transports/sockets';
import { setHost } from '#src/platform/host';
import { makePlatform, setPlatform } from '#src/platform/records/current';
import { deployment } from '#src/platform/records/deployment';
import { BrowserSdk } from '#src/platform/sdk/BrowserSdk';
import { setMpsdk } from '#src/platform/sdk/current';
import { packSave } from '#src/platform/server/saveFormat';
import { vq_common } from '#src/platform/vq_common';
import { gameBundles, type PrefabModules } from '#src/start/packages/gameBundles';
import { GAME, playerKey } from '#tools/playerKey';
import { storedAccount } from '#tools/storedAccount';

/** Seconds of real time that a frame stands for. */
const FRAME = 0.1;
const NAME = 'tapper';
const player = playerKey(deployment.debugOpenId + NAME);

/** Somebody who has played before. */
export interface KnownPlayer {
  /** Without one, the server doesn't know the player yet. */
  account?: Partial<Account>;
  /** The record that the player's game has stored. */
  save: object;
}

/** The folder of a server that has stopped and knows the player. */
export type Memory = string;

/**
 * The whole game without a screen, and its server behind it. Time doesn't pass by itself, and the same seed plays the
 * same again.
 */
export class PlayedGame {
  screen: Headless;
  private _server!: RunningServer;
  private _folder = mkdtempSync(join(tmpdir(), 'sorvane-played-'));
  /** Requests under way. They take real time, during which game time stands still. */
  private _waiting = 0;
  private readonly _random: RandomSource;
  /** Each request waits for the reply to the one before: otherwise their order would differ from run to run. */
  private _replied: Promise<unknown> = Promise.resolve();

  /** Of each hundred replies, `lost` never come, though the server has done what it was asked for. */
  constructor(
    private readonly _seed: number,
    private readonly _lost = 0,
    now = Date.UTC(2026, 4, 20, 4),
    private readonly _openSocket = silentSocket,
  ) {
    this._random = seededRandom(_seed);
    this.screen = new Headless({ seed: _seed, now });
  }

  async start(prefabs: PrefabModules, known?: KnownPlayer | Memory): Promise<void> {
    const { _folder: dataDir } = this;
    if (typeof known === 'string') cpSync(known, dataDir, { recursive: true });
    else if (known) await this._remember(known);
    const now = (): number => this.screen.clock.now();
    drawLots(seededInt(this._seed));
    this._server = await startServer({ host: '127.0.0.1', port: 0, root: dataDir, dataDir, now });
    this._open(prefabs);
  }

  /** Closes the page, and opens it again `later` milliseconds later. What the browser has stored is still there. */
  async reopen(prefabs: PrefabModules, later: number): Promise<void> {
    const { store } = services;
    const now = this.screen.clock.now() + later;
    this.screen.end();
    this.screen = new Headless({ seed: this._seed + now, now });
    services.store = store;
    this._open(prefabs);
  }

  private _open(prefabs: PrefabModules): void {
    const { address } = this._server;
    const reload = (): void => {
      throw new Error('the game wants to begin anew');
    };
    setHost({
      runtime: 'browser',
      os: 'linux',
      pageAddress: `${address}?player=${NAME}`,
      reload,
      stageWidth: 1280,
      stageHeight: 720,
    });
    const fetched = (url: string, init?: RequestInit): Promise<Response> =>
      this._wait(async () => {
        // No compression: on one machine it takes longer than sending.
        const headers = { ...(init?.headers as Record<string, string>), 'Accept-Encoding': 'identity' };
        const isLost = 100 * this._random() < this._lost;
        const replied = this._replied.then(async () => {
          const reply = await fetch(new URL(url, address), { ...init, headers });
          return new Response(await reply.arrayBuffer(), reply);
        });
        this._replied = replied.catch(() => {});
        const reply = await replied;
        if (isLost) throw new TypeError('lost');
        return reply;
      });
    network.fetch = fetched;
    services.fetchData = async (url) => (await fetched(url)).arrayBuffer();
    sockets.open = this._openSocket;
    setMpsdk(new BrowserSdk());
    setPlatform(makePlatform());
    const counted = Object.entries(prefabs).map(([file, load]) => [file, () => this._wait(load)] as const);
    const make = (path: string) => this._wait(() => madePrefab(path));
    assets.setSource(gameBundles(Object.fromEntries(counted), { base: '', bundles: {} }, make));
    openMainScene(undefined, {
      load: async () => plugManagers(),
      bringSpirits: async () => {},
      loadBattles: async () => gg.gameMgr.useBattles(makeBattle),
    });
  }

  private async _remember({ account, save }: KnownPlayer): Promise<void> {
    const store = new Store(this._folder);
    if (account) await store.accounts.put(player, JSON.stringify(account));
    await store.saves.put([...player, GAME], { version: 1, data: packSave(JSON.stringify(save)) });
    await store.close();
  }

  /** Stops the server, and returns what it knows of the player. */
  async account(): Promise<Account> {
    await this._server.close();
    return storedAccount(this._folder, player);
  }

  /** The server stops. What it knows stays until the game ends. */
  async stop(): Promise<Memory> {
    await this._server.close();
    return this._folder;
  }

  private async _wait<T>(what: () => Promise<T>): Promise<T> {
    this._waiting++;
    try {
      return await what();
    } finally {
      this._waiting--;
    }
  }

  async pass(seconds: number): Promise<void> {
    for (let left = seconds; left > 0; left -= FRAME) {
      do await settled();
      while (this._waiting > 0);
      this.screen.frames(1, FRAME);
    }
  }

  /** The open panels, by the names of their prefabs. */
  get panels(): string[] {
    return gg.panelRouter.getShowPanel().map((path) => path.split('/').at(-1)!);
  }

  /** Nodes and components that still listen to events although they are destroyed. */
  get leftovers(): string[] {
    const buses: object[] = [gg.eventManager, vq_common.event];
    const lists = buses.flatMap((bus) => Object.values(bus).filter((lists) => lists instanceof Map));
    return lists.flatMap((names: Map<string, { target: unknown }[]>) =>
      [...names].flatMap(([name, listeners]) =>
        listeners.flatMap(({ target }) => (isGone(target) ? `${target.constructor.name} listens to ${name}` : [])),
      ),
    );
  }

  async end(): Promise<void> {
    director.reset();
    await this._server.close();
    rmSync(this._folder, { recursive: true });
    drawLots(randomInt);
    this.screen.end();
  }
}

const { randomInt } = crypto;

/** Sets the function with which the server draws its random numbers. */
function drawLots(draw: typeof randomInt): void {
  crypto.randomInt = draw;
  syncBuiltinESMExports();
}

function seededInt(seed: number): typeof randomInt {
  const random = seededRandom(seed);
  const draw = (from: number, to?: number): number =>
    to === undefined ? Math.floor(random() * from) : from + Math.floor(random() * (to - from));
  return draw as typeof randomInt;
}

const isGone = (target: unknown): target is Component | Node =>
  (target instanceof Component || target instanceof Node) && !target.isValid;

/** A socket that never answers: adventures need none. */
const silentSocket: typeof sockets.open = (): StandardSocket => ({
  binaryType: '',
  readyState: 0,
  onopen: null,
  onmessage: null,
  onerror: null,
  onclose: null,
  send() {},
  close() {},
});
