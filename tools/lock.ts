import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { mkdirSync, readdirSync, rmSync } from 'node:fs';
import { connect, createServer, type Server } from 'node:net';
import { basename, dirname, join, resolve } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';

export interface Lock {
  release(): void;
}

/**
 * Takes the lock, or answers the id of the process that holds it. A holder listens on a socket beside the file's place,
 * and that ends with him, however he ends. His process id alone tells nothing: in a new container another process has it.
 */
export async function take(place: string): Promise<Lock | number> {
  const file = resolve(place);
  const folder = dirname(file);
  mkdirSync(folder, { recursive: true });
  for (;;) {
    const { holder } = await look(file);
    if (holder) return holder;
    const own = `${basename(file)}.${process.pid}.${randomBytes(4).toString('hex')}`;
    const socket = createServer((caller) => caller.destroy()).unref();
    const lock = { release: () => void within(folder, () => socket.close()) };
    // Where there can be no socket, everybody has to do without the lock.
    if (!(await listens(socket, folder, own))) return lock;
    // Of two who come at the same moment at least one sees the other here. They try again, but hardly at once.
    const { holder: other, left } = await look(file, own);
    if (!other) {
      for (const name of left) rmSync(join(folder, name), { force: true });
      return lock;
    }
    lock.release();
    await sleep(100 * Math.random());
  }
}

/** Does the work while nobody else does any under the same lock. */
export async function withLock<T>(place: string, work: () => Promise<T>): Promise<T> {
  let lock = await take(place);
  while (typeof lock === 'number') {
    await sleep(100);
    lock = await take(place);
  }
  try {
    return await work();
  } finally {
    lock.release();
  }
}

/** A socket's path has little more than a hundred characters, and systems cut off the rest: here its name is enough. */
function within<T>(folder: string, work: () => T): T {
  const before = process.cwd();
  process.chdir(folder);
  try {
    return work();
  } finally {
    process.chdir(before);
  }
}

const listens = (socket: Server, folder: string, name: string): Promise<boolean> =>
  once(
    within(folder, () => socket.listen(name)),
    'listening',
  ).then(
    () => true,
    () => false,
  );

/** Who holds the lock, and what the dead have left behind. */
async function look(file: string, own?: string): Promise<{ holder?: number; left: string[] }> {
  const folder = dirname(file);
  const start = `${basename(file)}.`;
  const left: string[] = [];
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const { name } = entry;
    if (!entry.isSocket() || !name.startsWith(start) || name === own) continue;
    if (await isHeard(folder, name)) return { holder: Number.parseInt(name.slice(start.length), 10), left };
    left.push(name);
  }
  return { left };
}

async function isHeard(folder: string, name: string): Promise<boolean> {
  const call = within(folder, () => connect(name));
  try {
    await once(call, 'connect');
    return true;
  } catch (error) {
    // He has too many callers.
    return (error as NodeJS.ErrnoException).code === 'EAGAIN';
  } finally {
    call.destroy();
  }
}
