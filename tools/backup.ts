/** Copies the players' records to a new file, also while a server writes them: `npm run backup -- FILE`. */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { open } from 'lmdb';

const records = join(process.env.DATA || 'data', 'players.mdb');
const [file] = process.argv.slice(2);

if (!file) fail('Say where to: npm run backup -- friends.mdb');
if (!existsSync(records)) fail(`There is no "${records}"; say with DATA where the records are.`);
if (existsSync(file)) fail(`There is a "${file}" already.`);
const store = open({ path: records, readOnly: true });
await store.backup(file, true);
await store.close();

function fail(message: string): never {
  console.error(message);
  process.exit(1);
}
