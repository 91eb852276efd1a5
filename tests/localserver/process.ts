import { startServer } from '#localserver/main';

/** A server in a process of its own, so that a test can kill it. Tells its address on the first line. */
const [root, dataDir] = process.argv.slice(2) as [string, string];
const { address } = await startServer({ host: '127.0.0.1', port: 0, root, dataDir });
console.log(address);
