import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { onTestFinished } from 'vitest';
import type { Account } from '#localserver/accounts/Account';
import { startServer } from '#localserver/main';
import { Store } from '#localserver/store';
import { savePaths } from '#src/network/messages/http';
import { deployment } from '#src/platform/records/deployment';
import { PlatformConfig_web } from '#src/platform/records/PlatformConfig_web';
import { packSave } from '#src/platform/server/saveFormat';
import type { GamePage, PageOptions } from '#tools/browser';
import { GAME_FOLDER } from '#tools/gameBuild';
import { openEyes, Player } from '#tools/Player';
import { GAME, playerKey } from '#tools/playerKey';
import { regular } from '#tools/regular';
import { storedAccount } from '#tools/storedAccount';

const keyOf = (name: string) => playerKey(deployment.debugOpenId + name);

export interface Resident {
  player: Player;
  /** What the page has thrown or logged as an error. */
  errors: string[];
}

export interface Town {
  /** For pages that `enter` doesn't prepare. */
  address: string;
  /** Opens the game as the player of this name; `before` prepares the page. */
  enter(name?: string, before?: (page: Page) => Promise<void>): Promise<Resident>;
  /** Lets time pass for the server, and for pages that ask it for the time. */
  passTime(milliseconds: number): void;
  /** From now on time passes only in `passTime`, until the returned function is called. */
  stopClock(): () => void;
  now(): number;
  /** The server stops and starts again, with what it had written. */
  restart(): Promise<void>;
  /** The server stops for good. */
  close(): Promise<void>;
  /** What the server knows of a player, after it has closed. */
  account(name?: string): Promise<Account>;
}

/** A server of its own. Its players need no lessons any more; `owns` says what they have, by name, and `runs` how many they have played. */
export async function openTown(
  open: (options?: PageOptions) => Promise<GamePage>,
  owns: Readonly<Record<string, Partial<Account>>> = {},
  runs = 8,
): Promise<Town> {
  const dataDir = mkdtempSync(join(tmpdir(), 'sorvane-town-'));
  const store = new Store(dataDir);
  for (const [name, account] of Object.entries(owns)) {
    // Without `paidAhead` the record would count as an older one, whose player has one adventure free.
    const secrets = { paidAhead: 0, ...account.secrets };
    await store.accounts.put(keyOf(name), JSON.stringify({ ...account, secrets }));
  }
  await store.close();
  // Each test begins at the same time of the day, and midnight comes only when it is asked for.
  let ahead = new Date().setHours(12, 0) - Date.now();
  let stopped: number | null = null;
  const now = (): number => (stopped ?? Date.now()) + ahead;
  const start = (port: number) => startServer({ host: '127.0.0.1', port, root: GAME_FOLDER, dataDir, now });
  let server = await start(0);
  onTestFinished(async () => {
    await server.close();
    rmSync(dataDir, { recursive: true });
  });
  const { address } = server;

  const enter = async (name = '', before?: (page: Page) => Promise<void>): Promise<Resident> => {
    const data = packSave(JSON.stringify({ ...regular, roundAllNum: runs }));
    const [gameId, openId, serverId] = keyOf(name);
    // The server takes saves only from players who have an account.
    await fetch(`${address}data/userInfo/login?${new URLSearchParams({ gameId, openId, serverId })}`, {
      method: 'POST',
      body: JSON.stringify({ nickName: '', avatar: '' }),
    });
    await fetch(`${address}${deployment.bigDataUrl}${savePaths.write}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ gameId, openId, serverId, dataKey: GAME, version: '1', data }),
    });
    const { errors, page } = await open({
      path: name ? `${address}?player=${name}` : address,
      before: async (page) => {
        await page.addInitScript(openEyes);
        await page.addInitScript(
          (version) => localStorage.setItem('gongGaoVersion', version),
          new PlatformConfig_web().version,
        );
        await before?.(page);
      },
    });
    return { player: new Player(page), errors };
  };

  return {
    address,
    enter,
    now,
    passTime: (milliseconds) => {
      ahead += milliseconds;
    },
    stopClock: () => {
      const at = Date.now();
      stopped = at;
      return () => {
        ahead -= Date.now() - at;
        stopped = null;
      };
    },
    restart: async () => {
      await server.close();
      server = await start(Number(new URL(address).port));
    },
    close: () => server.close(),
    account: (name = '') => storedAccount(dataDir, keyOf(name)),
  };
}

/** Takes the player's network away for so many seconds. Sockets fall silent, too. */
export async function loseNetwork({ page }: Player, seconds: number): Promise<void> {
  await page.context().setOffline(true);
  await page.waitForTimeout(seconds * 1000);
  await page.context().setOffline(false);
}
