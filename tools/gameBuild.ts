import { existsSync, mkdirSync, readdirSync, rmSync, statSync, utimesSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';

const ROOT = resolve(import.meta.dirname, '..');
const SOURCES = ['src', 'assets', 'content', 'tools/pictures', 'tools/vite'];
const SINGLE_SOURCES = ['index.html', 'package.json', 'package-lock.json', 'vite.config.ts'];
const LOCK = join(ROOT, 'build/game.lock');
const LONGEST_BUILD = 180_000;

/** The folder of the built game. */
export const GAME_FOLDER = join(ROOT, 'dist');

/** Builds the game when it is missing or older than its sources. Processes that want it at once wait for one build. */
export async function ensureGameBuilt(): Promise<void> {
  if (isFresh()) return;
  await takeLock();
  try {
    if (isFresh()) return;
    const { build } = await import('vite');
    const start = new Date();
    await build({ root: ROOT, mode: 'production', logLevel: 'warn' });
    // what was saved during the build may not be in it
    utimesSync(join(GAME_FOLDER, 'index.html'), start, start);
  } finally {
    rmSync(LOCK, { recursive: true, force: true });
  }
}

function isFresh(): boolean {
  const page = join(GAME_FOLDER, 'index.html');
  if (!existsSync(page)) return false;
  const built = statSync(page).mtimeMs;
  for (const file of sourceFiles()) if (statSync(file).mtimeMs > built) return false;
  return true;
}

function* sourceFiles(): Generator<string> {
  for (const name of SINGLE_SOURCES) yield join(ROOT, name);
  for (const folder of SOURCES) {
    const path = join(ROOT, folder);
    if (!existsSync(path)) continue;
    for (const entry of readdirSync(path, { recursive: true, withFileTypes: true }))
      if (entry.isFile()) yield join(entry.parentPath, entry.name);
  }
}

async function takeLock(): Promise<void> {
  mkdirSync(join(ROOT, 'build'), { recursive: true });
  for (;;) {
    try {
      mkdirSync(LOCK);
      return;
    } catch {
      // left behind by a build that was killed
      const age = existsSync(LOCK) ? Date.now() - statSync(LOCK).mtimeMs : 0;
      if (age > LONGEST_BUILD) rmSync(LOCK, { recursive: true, force: true });
      else await sleep(200);
    }
  }
}
