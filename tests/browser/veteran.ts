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
import { regular } from '#tools/regular';
import { storedAccount } from '#tools/storedAccount';

const GAME = '10001';
const SERVER = '201';

export interface Veteran {
  player: Player;
  /** What the page has thrown or logged as an error. */
  errors: string[];
  /** What the server knows of him. Page and server end with it. */
  account(): Promise<Account>;
  /** For the server, and for whoever asks it. */
  passTime(milliseconds: number): void;
}

/** Somebody who needs no lessons any more, alone on a server of his own. */
export async function openVeteran(
  open: (options?: PageOptions) => Promise<GamePage>,
  before?: (page: Page) => Promise<void>,
  owns?: Partial<Account>,
): Promise<Veteran> {
  const dataDir = mkdtempSync(join(tmpdir(), 'sorvane-veteran-'));
  const openId = deployment.debugOpenId;
  if (owns) {
    const store = new Store(dataDir);
    await store.accounts.put([GAME, openId, SERVER], JSON.stringify(owns));
    await store.close();
  }
  // Midnight comes only when it is asked for.
  let ahead = new Date().setHours(12) - Date.now();
  const now = (): number => Date.now() + ahead;
  const server = await startServer({ host: '127.0.0.1', port: 0, root: GAME_FOLDER, dataDir, now });
  onTestFinished(async () => {
    await server.close();
    rmSync(dataDir, { recursive: true });
  });
  const { address } = server;
  const data = packSave(JSON.stringify({ ...regular, roundAllNum: 8 }));
  await fetch(`${address}${deployment.bigDataUrl}${savePaths.write}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ gameId: GAME, openId, serverId: SERVER, dataKey: GAME, version: '1', data }),
  });
  const { errors, page } = await open({
    path: address,
    before: async (page) => {
      await page.addInitScript(openEyes);
      await page.addInitScript(
        (version) => localStorage.setItem('gongGaoVersion', version),
        new PlatformConfig_web().version,
      );
      await before?.(page);
    },
  });
  const account = async (): Promise<Account> => {
    await page.close();
    await server.close();
    return storedAccount(dataDir, [GAME, openId, SERVER]);
  };
  const passTime = (milliseconds: number): void => {
    ahead += milliseconds;
  };
  return { player: new Player(page), errors, account, passTime };
}
