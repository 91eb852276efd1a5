import { startServer } from '#localserver/main';

/**
 * A server in a process of its own, so that a test can kill it. Tells its address on the first line. A parent that has
 * forked it may set its clock by messages.
 */
const [root, dataDir, time] = process.argv.slice(2) as [string, string, string?];
let now = Number(time ?? 0);
if (process.send) process.on('message', (time) => (now = Number(time)));
// Nobody else would end it when its parent is killed. An ordinary exit may wait for ever for a change that is under way.
process.on('disconnect', () => process.kill(process.pid, 'SIGKILL'));
const clock = time ? { now: () => now } : {};
const { address } = await startServer({ host: '127.0.0.1', port: 0, root, dataDir, ...clock });
console.log(address);
