import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { withLock } from '#tools/lock';

const ROOT = resolve(import.meta.dirname, '..');
const SOURCES = ['src', 'assets', 'content', 'tools/pictures', 'tools/vite'];
const SINGLE_SOURCES = ['index.html', 'package.json', 'vite.config.ts'];
const PACKAGES = join(ROOT, 'package-lock.json');
/** The packages of the last build. Each `npm install` writes their list anew, mostly as it was. */
const BUILT_PACKAGES = join(ROOT, 'build/package-lock.json');

/** The folder of the built game. */
export const GAME_FOLDER = join(ROOT, 'dist');
/**
 * What a build writes last. `index.html` doesn't show that a build is complete: an interrupted one leaves it without
 * all pictures and sounds.
 */
const LAST_FILE = join(GAME_FOLDER, 'index.html.gz');

/**
 * Builds the game when it is missing or older than its sources. Processes that want it at the same time wait for one
 * build.
 */
export async function ensureGameBuilt(): Promise<void> {
  if (isFresh()) return;
  await withLock(join(ROOT, 'build/game.lock'), async () => {
    if (isFresh()) return;
    const start = new Date();
    const packages = readFileSync(PACKAGES);
    console.log('Building the game; the first time this takes a minute or two.');
    await runBuild();
    // what was saved during the build may not be in it
    utimesSync(LAST_FILE, start, start);
    writeFileSync(BUILT_PACKAGES, packages);
  });
}

const ENDS = ['SIGINT', 'SIGTERM', 'SIGHUP'] as const;

/** Builds in a process of its own, since tests run under settings that a real build mustn't see. */
async function runBuild(): Promise<void> {
  const vite = join(ROOT, 'node_modules/vite/bin/vite.js');
  const child = spawn(process.execPath, [vite, 'build', '--logLevel', 'warn'], {
    cwd: ROOT,
    env: { ...process.env, NODE_ENV: 'production', VITEST: undefined },
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  // When this process is ended, the build has to end, too: it would go on and keep the next one from starting.
  let isUnwanted = false;
  const end = (): void => {
    isUnwanted = true;
    // While the build draws pictures, it reacts to no other signal.
    child.kill('SIGKILL');
  };
  for (const signal of ENDS) process.on(signal, end);
  const [code, signal] = await once(child, 'exit');
  for (const signal of ENDS) process.off(signal, end);
  if (isUnwanted) process.exit(1);
  if (signal) throw new Error(`the build was ended by ${signal}; it needs a gigabyte of free memory`);
  if (code !== 0) throw new Error('the game could not be built');
}

function isFresh(): boolean {
  if (!existsSync(LAST_FILE)) return false;
  const built = statSync(LAST_FILE).mtimeMs;
  for (const file of sourceFiles()) if (statSync(file).mtimeMs > built) return false;
  return true;
}

function* sourceFiles(): Generator<string> {
  for (const name of SINGLE_SOURCES) yield join(ROOT, name);
  if (!existsSync(BUILT_PACKAGES) || !readFileSync(PACKAGES).equals(readFileSync(BUILT_PACKAGES))) yield PACKAGES;
  for (const folder of SOURCES) {
    const path = join(ROOT, folder);
    if (!existsSync(path)) continue;
    for (const entry of readdirSync(path, { recursive: true, withFileTypes: true }))
      if (entry.isFile()) yield join(entry.parentPath, entry.name);
  }
}
