import { mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { beforeAll, expect, onTestFinished, test } from 'vitest';
import { startServer } from '#localserver/main';
import { hasWebKit, launchWebKit } from '#tests/kit/webKit';
import { ensureGameBuilt, GAME_FOLDER } from '#tools/gameBuild';
import { openEyes } from '#tools/Player';

declare global {
  interface Window {
    /** What the page has thrown, logged as an error or failed to load so far. */
    errors: string[];
  }
}

/** Collects the page's errors, since the driver doesn't report them. Runs in the page before the game loads. */
function noteErrors(): void {
  window.errors = [];
  const note = (...words: unknown[]) => void window.errors.push(words.join(' '));
  console.error = note;
  addEventListener('error', ({ message, target }) => note(message ?? (target as HTMLScriptElement).src), true);
  addEventListener('unhandledrejection', ({ reason }) => note(reason));
}

/** Returns a folder with the built game, whose page runs these functions first. */
function prepareGame(...first: (() => void)[]): string {
  const folder = mkdtempSync(join(tmpdir(), 'sorvane-safari-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  for (const part of ['assets', 'pictures']) symlinkSync(join(GAME_FOLDER, part), join(folder, part));
  const page = readFileSync(join(GAME_FOLDER, 'index.html'), 'utf8');
  const script = first.map((run) => `(${run})();`).join('');
  writeFileSync(
    join(folder, 'index.html'),
    page.replace('<head>', (head) => `${head}<script>${script}</script>`),
  );
  return folder;
}

beforeAll(ensureGameBuilt, Number.POSITIVE_INFINITY);

test.skipIf(!hasWebKit)('Safari’s engine starts the game, also from cached code, and reacts to taps', async () => {
  const root = prepareGame(noteErrors, openEyes);
  const server = await startServer({ host: '127.0.0.1', port: 0, root, dataDir: join(root, 'data') });
  onTestFinished(() => server.close());
  const page = await launchWebKit();
  const isTaught = async (): Promise<boolean> => {
    const [errors, lesson] = await page.ask(() => [window.errors, window.findThing('GuidNew') !== null] as const);
    expect(errors).toEqual([]);
    return lesson;
  };
  for (const player of ['first', 'second', 'third']) {
    await page.open(`${server.address}?player=${player}`);
    while (!(await isTaught())) await sleep(200);
    while (await isTaught()) await page.tap(400, 300);
  }
});
