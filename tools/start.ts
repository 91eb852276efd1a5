import { Clock } from '#localserver/calendar';
import { startServer } from '#localserver/main';
import { ensureGameBuilt, GAME_FOLDER } from './gameBuild';

const host = process.env.HOST || '127.0.0.1';
const port = Number(process.env.PORT || 8080);
/** What players leave behind. */
const dataDir = process.env.DATA || 'data';
/** Where the server's clock begins; it runs on from there. */
const start = process.env.CLOCK ? new Date(process.env.CLOCK).getTime() : Date.now();

if (!Number.isInteger(port) || port < 0 || port > 65535) fail(`PORT is "${process.env.PORT}", not a port number.`);
if (Number.isNaN(start)) fail(`CLOCK is "${process.env.CLOCK}", not a date like "2026-05-22 17:40".`);

await ensureGameBuilt();
try {
  const { address } = await startServer({ host, port, root: GAME_FOLDER, dataDir, now: new Clock(start).now });
  console.log(`Sorvane is ready: ${address}`);
} catch (error) {
  const { code } = error as NodeJS.ErrnoException;
  if (code === 'EADDRINUSE') fail(`Port ${port} is taken. Choose another one: PORT=${port + 1} npm start`);
  if (code === 'EACCES') fail(`Port ${port} may not be used. Choose one above 1024: PORT=8080 npm start`);
  throw error;
}

function fail(message: string): never {
  console.error(message);
  process.exit(1);
}
