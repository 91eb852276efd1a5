import { once } from 'node:events';
import { accessSync, constants, mkdirSync, readdirSync, statSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { endAtOnce } from './endAtOnce';
import { ensureGameBuilt, GAME_FOLDER } from './gameBuild';
import { take } from './lock';

const host = process.env.HOST || '127.0.0.1';
/** Further names under which players reach the server. */
const names = (process.env.NAMES ?? '').split(/[\s,]+/).filter(Boolean);
const port = Number(process.env.PORT || 8080);
/** The folder of the players' records. */
const dataDir = process.env.DATA || 'data';
/** Where the server's clock begins; it runs on from there. */
const start = process.env.CLOCK ? new Date(process.env.CLOCK).getTime() : Date.now();
const ahead = start - Date.now();

if (!Number.isInteger(port) || port < 0 || port > 65535) fail(`PORT is "${process.env.PORT}", not a port number.`);
if (Number.isNaN(start)) fail(`CLOCK is "${process.env.CLOCK}", not a date like "2026-05-22 17:40".`);
// Node.js silently takes UTC for "Asia/Beijing", which is no zone, and America's west coast for "UTC+8".
if (/^([A-Z]\w+\/|(GMT|UTC)[+-])/.test(process.env.TZ ?? '') && !isZone(process.env.TZ))
  fail(`TZ is "${process.env.TZ}", not a time zone like "Asia/Shanghai".`);

// npm passes SIGTERM on to its shell only. Many shells end without telling the server, which then gets another parent.
if (process.env.npm_lifecycle_event === 'start') {
  const { ppid } = process;
  setInterval(() => process.ppid === ppid || process.kill(process.pid, 'SIGTERM'), 500).unref();
}

// Whatever is in the way is reported before the build, which takes minutes the first time.
await takeFolder();
const freePort = await takePort();
await ensureGameBuilt();
const { startServer } = await import('#localserver/main');
await freePort();
const { address } = await startServer({
  host,
  names,
  port,
  root: GAME_FOLDER,
  dataDir,
  now: () => Date.now() + ahead,
}).catch(explain);
endAtOnce();
console.log(`Sorvane is ready: ${address}`);

function isZone(timeZone?: string): boolean {
  try {
    return !!new Intl.DateTimeFormat('en', { timeZone });
  } catch {
    return false;
  }
}

/** Locks the folder of the records until this process ends. */
async function takeFolder(): Promise<void> {
  try {
    mkdirSync(dataDir, { recursive: true });
    const records = readdirSync(dataDir).filter((name) => name.startsWith('players.'));
    for (const name of ['', ...records]) accessSync(join(dataDir, name), constants.W_OK);
  } catch {
    fail(`The folder "${dataDir}" can't be written; choose another one, such as DATA=records npm start.`);
  }
  const lock = await take(join(dataDir, 'server'));
  if (typeof lock === 'number')
    fail(
      `The server with the process id ${lock} uses the folder "${dataDir}"; end it, or choose another folder with DATA.`,
    );
  if (areRecordsLost())
    fail(
      `The folder "${dataDir}" had players, but players.mdb is missing or empty; put it back, or delete players.mdb-lock to begin anew.`,
    );
}

/** Whether the players' records are lost: their lock file, which was made along with them, is there without them. */
function areRecordsLost(): boolean {
  const sizeOf = (name: string) => statSync(join(dataDir, name), { throwIfNoEntry: false })?.size;
  return sizeOf('players.mdb-lock') !== undefined && !sizeOf('players.mdb');
}

/** Holds the port until the returned function is called. */
async function takePort(): Promise<() => Promise<unknown>> {
  const holder = createServer((caller) => caller.destroy());
  await once(holder.listen(port, host), 'listening').catch(explain);
  return () => once(holder.close(), 'close');
}

function explain(error: NodeJS.ErrnoException): never {
  const { code } = error;
  if (code === 'EADDRINUSE') fail(`Port ${port} is taken; choose another one, such as PORT=${port + 1} npm start.`);
  if (code === 'EACCES') fail(`Port ${port} may not be used; choose one above 1024, such as PORT=8080 npm start.`);
  if (['EADDRNOTAVAIL', 'EAI_AGAIN', 'ENOTFOUND'].includes(code!))
    fail(
      `HOST is "${host}", not an address of this machine. A name that leads here from elsewhere belongs into NAMES.`,
    );
  throw error;
}

function fail(message: string): never {
  console.error(message);
  process.exit(1);
}
