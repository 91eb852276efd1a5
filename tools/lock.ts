import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { mkdirSync, readdirSync, rmSync } from 'node:fs';
import { connect, createServer, type Server } from 'node:net';
import { basename, dirname, join, relative } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';

/** A socket's path has little more than a hundred characters; systems cut off the rest. */
const LONGEST_PATH = 80;

export interface Lock {
  release(): void;
}

/**
 * Takes the lock, or answers the id of the process that holds it. A holder listens on a socket beside the file's place,
 * and that ends with him, however he ends. His process id alone tells nothing: in a new container another process has it.
 */
export async function take(place: string): Promise<Lock | number> {
  const file = relative('', place);
  mkdirSync(dirname(file), { recursive: true });
  for (;;) {
    const { holder } = await look(file);
    if (holder) return holder;
    const own = `${file}.${process.pid}.${randomBytes(4).toString('hex')}`;
    const socket = createServer((caller) => caller.destroy()).unref();
    const lock = { release: () => void socket.close() };
    // Where there can be no socket, everybody has to do without the lock.
    if (file.length > LONGEST_PATH || !(await listens(socket, own))) return lock;
    // Of two who come at the same moment at least one sees the other here. They try again, but hardly at once.
    const { holder: other, left } = await look(file, own);
    if (!other) {
      for (const path of left) rmSync(path, { force: true });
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

const listens = (socket: Server, path: string): Promise<boolean> =>
  once(socket.listen(path), 'listening').then(
    () => true,
    () => false,
  );

/** Who holds the lock, and what the dead have left behind. */
async function look(file: string, own?: string): Promise<{ holder?: number; left: string[] }> {
  const start = `${basename(file)}.`;
  const left: string[] = [];
  for (const entry of readdirSync(dirname(file), { withFileTypes: true })) {
    const path = join(dirname(file), entry.name);
    if (!entry.isSocket() || !entry.name.startsWith(start) || path === own) continue;
    if (await isHeard(path)) return { holder: Number.parseInt(entry.name.slice(start.length), 10), left };
    left.push(path);
  }
  return { left };
}

async function isHeard(path: string): Promise<boolean> {
  const call = connect(path);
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
