import { createHash, randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { mkdirSync, readdirSync, rmSync } from 'node:fs';
import { connect, createServer, type Server } from 'node:net';
import { basename, dirname, join, resolve } from 'node:path';
import { text } from 'node:stream/consumers';
import { setTimeout as sleep } from 'node:timers/promises';

export interface Lock {
  release(): void;
}

/**
 * Takes the lock, or returns the id of the process that holds it. A holder listens on a socket beside the file's place,
 * which closes when the process ends, in whatever way. The process id alone tells nothing: in a new container another
 * process has it.
 */
export async function take(place: string): Promise<Lock | number> {
  const file = resolve(place);
  const folder = dirname(file);
  mkdirSync(folder, { recursive: true });
  if (process.platform === 'win32') return takePipe(file);
  for (;;) {
    const { holder } = await look(file);
    if (holder) return holder;
    const own = `${basename(file)}.${process.pid}.${randomBytes(4).toString('hex')}`;
    const socket = createServer((caller) => caller.destroy()).unref();
    const lock = { release: () => void within(folder, () => socket.close()) };
    // Where the system can't make a socket in this folder, all processes have to do without the lock.
    if (!(await listens(socket, folder, own))) return lock;
    // Of two processes that come at the same moment at least one sees the other here. It tries again after a random
    // pause, so that they hardly meet twice.
    const { holder: other, left } = await look(file, own);
    if (!other) {
      for (const name of left) rmSync(join(folder, name), { force: true });
      return lock;
    }
    lock.release();
    await sleep(100 * Math.random());
  }
}

/**
 * Windows has no sockets in folders, but pipes, whose names belong to one process at a time. A holder tells callers its
 * process id.
 */
async function takePipe(file: string): Promise<Lock | number> {
  const name = `\\\\.\\pipe\\${createHash('sha256').update(file.toLowerCase()).digest('hex')}`;
  const pipe = createServer((caller) => caller.on('error', () => {}).end(String(process.pid))).unref();
  const isFree = await once(pipe.listen(name), 'listening').catch(() => false);
  // A holder that is just ending tells nothing.
  return isFree ? { release: () => void pipe.close() } : Number(await text(connect(name)).catch(() => 0));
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

/**
 * Works inside the folder, where a socket's name is enough: systems cut off paths after little more than a hundred
 * characters.
 */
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

/** The process that holds the lock, and the sockets that ended processes have left behind. */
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
    // The holder is alive, but has too many callers.
    return (error as NodeJS.ErrnoException).code === 'EAGAIN';
  } finally {
    call.destroy();
  }
}
