import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { onTestFinished } from 'vitest';
import { findCommand } from '#tools/findCommand';

const DRIVER = 'WPEWebDriver';
const BROWSER = 'cog';

/** As with Chromium, its tests are left out where it is missing, except on the build server. */
export const hasWebKit = !!(findCommand(DRIVER) && findCommand(BROWSER)) || !!process.env.CI;

export interface WebKitPage {
  open(address: string): Promise<void>;
  /** Runs a function in the page, and returns its result. */
  ask<T>(question: () => T): Promise<T>;
  tap(x: number, y: number): Promise<void>;
}

/** A fresh browser with Safari's engine, without a window. Playwright drives only WebKits that it has built itself. */
export async function launchWebKit(): Promise<WebKitPage> {
  const port = await findPort();
  // However this process ends, the driver and the browser end with it, also those parts that the browser has stopped.
  const command = `{ ${DRIVER} --port=${port}; kill -9 0; } & read end; kill -9 0`;
  // As Chromium here, it runs without its sandbox, which needs rights that containers don't have.
  const env = { ...process.env, WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1' };
  const driver = spawn('sh', ['-c', command], { detached: true, env, stdio: ['pipe', 'ignore', 'ignore'] });
  onTestFinished(() => void driver.stdin.end());

  const call = async (path: string, body?: object) => {
    const response = await fetch(`http://127.0.0.1:${port}/${path}`, {
      method: body ? 'POST' : 'GET',
      body: JSON.stringify(body),
    });
    const { value } = await response.json();
    if (!response.ok) throw new Error(`${value.error}: ${value.message}`);
    return value;
  };
  while (!(await call('status').catch(() => null))) {
    if (driver.signalCode) throw new Error(`${DRIVER} is missing or can't start`);
    await sleep(100);
  }
  const options = { binary: BROWSER, args: ['--automation', '--platform=headless'] };
  const { sessionId } = await call('session', { capabilities: { alwaysMatch: { 'wpe:browserOptions': options } } });
  const session = `session/${sessionId}`;

  return {
    open: (url) => call(`${session}/url`, { url }),
    ask: (question) => call(`${session}/execute/sync`, { script: `return (${question})()`, args: [] }),
    // The page itself makes the events: newer browsers without a window don't pass on those of the driver.
    tap: (x, y) => call(`${session}/execute/sync`, { script: `(${tapAt})(...arguments)`, args: [x, y] }),
  };
}

/** Taps with the mouse, whose pointer has the id 1. Runs in the page. */
function tapAt(clientX: number, clientY: number): void {
  const options = { pointerId: 1, pointerType: 'mouse', clientX, clientY, bubbles: true };
  for (const type of ['pointerdown', 'pointerup'])
    document.elementFromPoint(clientX, clientY)!.dispatchEvent(new PointerEvent(type, options));
}

async function findPort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  await once(server.close(), 'close');
  return port;
}
