/** Copies the players' records to a new file, also while a server writes them: `npm run backup -- FILE`. */
import { existsSync, renameSync, rmSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { open } from 'lmdb';

const records = join(process.env.DATA || 'data', 'players.mdb');
const [file] = process.argv.slice(2);

if (!file) fail('Say where to: npm run backup -- friends.mdb');
if (!existsSync(records)) fail(`There is no "${records}"; say with DATA where the records are.`);
if (existsSync(file)) fail(`There is a "${file}" already.`);
// Only a whole copy gets the name: half a copy would end the server that opens it.
const part = `${file}.part`;
rmSync(part, { force: true });
const store = open({ path: records, readOnly: true });
try {
  await store.backup(part, true);
  renameSync(part, file);
} catch (error) {
  rmSync(part, { force: true });
  fail(`The records could not be copied to "${file}": ${(error as Error).message}`);
}
await store.close();
console.log(`Copied "${resolve(records)}" to "${resolve(file)}".`);

function fail(message: string): never {
  console.error(message);
  process.exit(1);
}
