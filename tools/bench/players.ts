/**
 * Prints how many players a server has room for: `npx tsx tools/bench/players.ts`. With `PROFILE=folder` the server writes
 * there what it has done with its time.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { setTimeout as sleep } from 'node:timers/promises';
import { pathToFileURL } from 'node:url';
import { seededRandom } from '#engine';
import { SECOND } from '#src/framework/data/TimeUtils';
import { packSave } from '#src/platform/server/saveFormat';
import { ensureGameBuilt } from '#tools/gameBuild';
import { regular } from '#tools/regular';
import { Client } from '#tools/runs/Client';
import { leaveRecords } from './players/earlier';
import { EVENING, leaveEvening } from './players/evening';
import { Visitor } from './players/Visitor';

const EARLIER = 10_000;
const FIRST = 500;
const STEP = 500;
const MOST = 2000;
/** Milliseconds that no more than one answer in a hundred may take. */
const PATIENCE = 100;
/** Players who join in a second, until there are enough for a measurement. */
const ARRIVALS = 40;
/** Milliseconds after which a player leaves and another one comes, since nobody plays for longer. */
const VISIT = 15 * 60 * SECOND;
const SETTLING = 5 * SECOND;
const MEASURED = 15 * SECOND;

/** Only an ordinary exit writes a profile, but it may wait for ever for a change of the records that is under way. */
const EXIT = process.env.PROFILE ? 'process.exit()' : 'process.kill(process.pid,"SIGKILL")';
/** Ends the server when the process that has started it ends, in whatever way. */
const END = `data:text/javascript,process.on("disconnect",()=>${EXIT})`;

/** Starts the server as `npm start` does, on any free port. */
async function startTown(dataDir: string, time: number): Promise<{ address: string; server: ChildProcess }> {
  const { PROFILE } = process.env;
  const profile = PROFILE ? ['--cpu-prof', `--cpu-prof-dir=${PROFILE}`] : [];
  const server = spawn(process.execPath, [...profile, '--import', END, '--import', 'tsx', 'tools/start.ts'], {
    env: { ...process.env, PORT: '0', HOST: '127.0.0.1', DATA: dataDir, CLOCK: new Date(time).toISOString() },
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
  });
  for await (const line of createInterface(server.stdout!)) {
    const [address] = /http\S+/.exec(line) ?? [];
    if (address) return { address, server };
  }
  throw new Error('the server has not started');
}

/**
 * Sends a request, and again if its connection breaks: the server closes idle ones, even while a request is on its way.
 */
async function ask(url: string, body: string, attempts = 3): Promise<string> {
  try {
    return await (await fetch(url, { method: 'POST', body })).text();
  } catch (error) {
    if (attempts > 1) return ask(url, body, attempts - 1);
    throw error;
  }
}

/** Collects how many milliseconds each answer took, until `take()`. */
class Answers {
  private _times: number[] = [];
  failed = 0;

  readonly line = async (url: string, body: string): Promise<string> => {
    const start = performance.now();
    const text = await ask(url, body);
    this._times.push(performance.now() - start);
    return text;
  };

  take(): { count: number; slow: number } {
    const times = this._times.sort((a, b) => a - b);
    this._times = [];
    return { count: times.length, slow: times[Math.floor(times.length * 0.99)] ?? 0 };
  }
}

/**
 * The most players for whom all but one answer in a hundred come in time: by day, or on an evening with the tournament's
 * finals, 100 rooms and 2,000 plants that have been on the market for a year.
 */
export async function playersPerServer(isEvening = false, tell = (_line: string): void => {}): Promise<number> {
  await ensureGameBuilt();
  const dataDir = mkdtempSync(join(tmpdir(), 'sorvane-players-'));
  const forget = (): void => rmSync(dataDir, { recursive: true, force: true });
  const interrupted = (): void => {
    forget();
    process.exit(1);
  };
  process.once('SIGINT', interrupted);
  process.once('SIGTERM', interrupted);
  const time = isEvening ? EVENING : Date.now();
  await leaveRecords(dataDir, EARLIER, time);
  if (isEvening) await leaveEvening(dataDir);
  const { address, server } = await startTown(dataDir, time);
  const answers = new Answers();
  const random = seededRandom(1);
  const save = packSave(JSON.stringify({ ...regular, roundAllNum: 30 }));
  const visitors: Visitor[] = [];
  let come = 0;
  const open = (wasThere: boolean): void => {
    const visitor = new Visitor(new Client(address, `visitor-${++come}`, answers.line), save, random, isEvening);
    visitors.push(visitor);
    visitor.play(wasThere).catch((error) => {
      if (answers.failed++ === 0) tell(`somebody can't play: ${error}`);
    });
  };
  const pass = async (time: number): Promise<void> => {
    for (const end = Date.now() + time; Date.now() < end; await sleep(VISIT / visitors.length)) {
      visitors.shift()!.leave();
      open(false);
    }
  };
  let most = 0;
  try {
    for (let players = FIRST; players <= MOST; players += STEP) {
      while (visitors.length < players) {
        open(true);
        await sleep(SECOND / ARRIVALS);
      }
      await pass(SETTLING);
      answers.take();
      await pass(MEASURED);
      const { count, slow } = answers.take();
      tell(
        `${players} players: ${Math.round(count / (MEASURED / SECOND))} answers a second, 1% over ${slow.toFixed(0)} ms`,
      );
      if (slow > PATIENCE || answers.failed > 0) break;
      most = players;
    }
  } finally {
    for (const visitor of visitors) visitor.leave();
    const isGone = once(server, 'exit');
    server.disconnect();
    await isGone;
    process.off('SIGINT', interrupted);
    process.off('SIGTERM', interrupted);
    forget();
  }
  return most;
}

if (import.meta.url === pathToFileURL(process.argv[1]!).href) {
  console.log(`players-per-server: ${await playersPerServer(false, console.log)}`);
  console.log(`players-in-the-evening: ${await playersPerServer(true, console.log)}`);
  process.exit(0);
}
