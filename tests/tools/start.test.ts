import { execFile, spawn } from 'node:child_process';
import { once } from 'node:events';
import { cpSync, mkdirSync, mkdtempSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { pathToFileURL } from 'node:url';
import { promisify } from 'node:util';
import { build } from 'vite';
import { expect, onTestFinished, test, vi } from 'vitest';
import { type Lock, take } from '#tools/lock';
import { compress } from '#tools/vite/compress';

/** Tests of what Windows does without: signals, and an npm that isn't a script. */
const unix = test.skipIf(process.platform === 'win32');

function newFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'sorvane-start-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return folder;
}

const quoted = (path: string): string => `"${path.replaceAll('\\', '\\\\')}"`;

/** What a start prints before it gives up. */
const lastWords = (args: string[], env: NodeJS.ProcessEnv = {}): Promise<string> =>
  new Promise((resolve) => {
    const tried = execFile(process.execPath, args, { env: { ...process.env, ...env } }, (_error, _told, words) =>
      resolve(words),
    );
    onTestFinished(() => void tried.kill());
  });

test('a start that can’t go well says why in one sentence', async () => {
  const start = (env: NodeJS.ProcessEnv) => lastWords(['--import', 'tsx', 'tools/start.ts'], { PORT: '0', ...env });
  const folder = newFolder();
  const lock = (await take(join(folder, 'server'))) as Lock;
  const other = createServer();
  await once(other.listen(0, '127.0.0.1'), 'listening');
  const PORT = String((other.address() as AddressInfo).port);
  const robbed = newFolder();
  writeFileSync(join(robbed, 'players.mdb-lock'), 'left');
  const words = await Promise.all([
    start({ DATA: folder }),
    start({ DATA: newFolder(), PORT }),
    start({ DATA: 'package.json' }),
    start({ DATA: robbed }),
    start({ DATA: newFolder(), TZ: 'Asia/Beijing' }),
    lastWords([
      '-e',
      `Object.defineProperty(process.versions, 'node', { value: '18.20.8' }); require('./tools/checkNode.cjs')`,
    ]),
  ]);
  lock.release();
  other.close();
  expect(words).toEqual([
    expect.stringMatching(`^The server with the process id ${process.pid} uses the folder ${quoted(folder)}.*\\.\n$`),
    expect.stringMatching(`^Port ${PORT} is taken.*\\.\n$`),
    expect.stringMatching(/^The folder "package.json" can't be written.*\.\n$/),
    expect.stringMatching(`^The folder ${quoted(robbed)} had players.*\\.\n$`),
    expect.stringMatching(/^TZ is "Asia\/Beijing".*\.\n$/),
    expect.stringMatching(/^Sorvane needs Node.js .* 18.20.8\.\n$/),
  ]);
});

unix('on a machine set up for production, npm also installs what builds the game', async () => {
  const env = { ...process.env, NODE_ENV: 'production' };
  const { stdout } = await promisify(execFile)('npm', ['ls', '--depth=0'], { env });
  expect(stdout).toContain(' vite@');
});

unix('a server ends with the `npm start` that has started it', async () => {
  const folder = newFolder();
  const env = { ...process.env, PORT: '0', DATA: folder };
  const npm = spawn('npm', ['start'], { env, detached: true, stdio: 'ignore' });
  onTestFinished(() => {
    try {
      process.kill(-npm.pid!, 'SIGKILL');
    } catch {}
  });
  const lock = /^server\.(\d+)/;
  const server = await vi.waitUntil(
    () => Number(readdirSync(folder).flatMap((name) => lock.exec(name)?.[1] ?? [])[0]),
    { timeout: 20_000 },
  );
  npm.kill();
  await vi.waitFor(() => expect(() => process.kill(server, 0)).toThrow('ESRCH'), { timeout: 10_000 });
});

/** The arguments with which Node.js builds the game in this folder, where these lines stand in for Vite. */
function buildIn(folder: string, lines: string[]): string[] {
  const sources = ['index.html', 'package.json', 'package-lock.json', 'vite.config.ts'];
  for (const file of [...sources, 'tools/gameBuild.ts', 'tools/lock.ts']) cpSync(file, join(folder, file));
  const vite = join(folder, 'node_modules/vite/bin');
  mkdirSync(vite, { recursive: true });
  const start = ["import { mkdirSync, writeFileSync } from 'node:fs';", "mkdirSync('dist', { recursive: true });"];
  writeFileSync(join(vite, 'vite.js'), [...start, ...lines].join('\n'));
  const script = `const { ensureGameBuilt } = await import('${pathToFileURL(folder)}/tools/gameBuild.ts'); await ensureGameBuilt()`;
  return ['--import', 'tsx', '--input-type=module', '-e', script];
}

test('other packages need a new build, but not each `npm install`, which always writes their list', async () => {
  const folder = newFolder();
  const args = buildIn(folder, ["writeFileSync('dist/index.html.gz', '');", "console.log('built');"]);
  const list = join(folder, 'package-lock.json');
  const told: string[] = [];
  for (const packages of ['{}', '{}', '{ "packages": {} }']) {
    writeFileSync(list, packages);
    told.push((await promisify(execFile)(process.execPath, args)).stdout);
  }
  expect(told.map((text) => text.includes('built'))).toEqual([true, false, true]);
});

unix('a build ends with the start that needs it, even if it hangs, and doesn’t count as a finished game', async () => {
  // A build that hangs once the page is written.
  const args = buildIn(newFolder(), [
    "writeFileSync('dist/index.html', '');",
    "process.on('SIGTERM', () => {});",
    "console.log('draws', process.pid);",
    'for (;;);',
  ]);
  for (const _time of ['first', 'next']) {
    const start = spawn(process.execPath, args);
    let told = '';
    start.stdout.on('data', (text) => (told += text));
    const build = await vi.waitUntil(() => Number(/draws (\d+)/.exec(told)?.[1]), { timeout: 20_000 });
    onTestFinished(() => {
      try {
        process.kill(build, 'SIGKILL');
      } catch {}
    });
    start.kill();
    await once(start, 'exit');
    expect(() => process.kill(build, 0)).toThrow('ESRCH');
  }
});

test('a build that fails says why, and doesn’t pass off the game of an earlier one as new', async () => {
  const root = newFolder();
  writeFileSync(join(root, 'index.html'), '<script type="module" src="/broken.js"></script>');
  writeFileSync(join(root, 'broken.js'), 'const = 1;');
  const tryToBuild = () => build({ root, configFile: false, logLevel: 'silent', plugins: [compress()] });
  await expect(tryToBuild()).rejects.toThrow('broken.js');

  mkdirSync(join(root, 'dist'));
  writeFileSync(join(root, 'dist/index.html'), 'the earlier game '.repeat(100));
  await expect(tryToBuild()).rejects.toThrow('broken.js');
  expect(readdirSync(join(root, 'dist'))).toEqual(['index.html']);
});

test('a lock ends with the process that holds it, and only one of many that ask at once gets it', async () => {
  const folder = join(newFolder(), 'a folder whose path no socket could have'.repeat(5));
  const place = join(folder, 'server');
  const script = `const { take } = await import('./tools/lock.ts'); await take(${JSON.stringify(place)}); console.log('taken')`;
  const holder = spawn(process.execPath, [
    '--import',
    'tsx',
    '--input-type=module',
    '-e',
    `${script}; process.stdin.resume()`,
  ]);
  await once(holder.stdout, 'data');
  expect(await take(place)).toBe(holder.pid);

  holder.kill('SIGKILL');
  await once(holder, 'exit');
  // In a new container any process may have the holder's process id.
  for (const left of readdirSync(folder)) renameSync(join(folder, left), `${place}.${process.pid}.left`);
  const locks = await Promise.all(Array.from({ length: 20 }, () => take(place)));
  const taken = locks.filter((lock) => typeof lock !== 'number');
  expect(taken).toHaveLength(1);
  taken[0]!.release();
  expect(readdirSync(folder)).toEqual([]);
});

unix.each([
  // Listeners hear of the signal first.
  ['a signal', "process.emit('SIGTERM'); process.kill(process.pid)", 143],
  ['an error', "throw new Error('lost')", 137],
])('%s ends a server at once, also one that is writing records', async (_cause, end, code) => {
  const script = `
    const { endAtOnce } = await import('./tools/endAtOnce.ts');
    const { Store } = await import('./localserver/store.ts');
    endAtOnce();
    void new Store(${JSON.stringify(newFolder())}).change(() => {});
    setImmediate(() => {
      for (const later = Date.now() + 500; Date.now() < later; );
      ${end};
    });`;
  const args = ['node_modules/.bin/tsx', '--input-type=module', '-e', script];
  const server = spawn(process.execPath, args, { detached: true });
  onTestFinished(() => {
    try {
      process.kill(-server.pid!, 'SIGKILL');
    } catch {}
  });
  const isGone = once(server, 'exit');
  expect(await Promise.race([isGone, sleep(60_000, 'it stands still')])).toEqual([code, null]);
});
