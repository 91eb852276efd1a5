import { serverTables } from '#content/serverTables';
import { newAccount } from '#localserver/accounts/newAccount';
import { keepPlant } from '#localserver/accounts/plants';
import { Store } from '#localserver/store';
import { DAY } from '#src/framework/data/TimeUtils';
import { deployment } from '#src/platform/records/deployment';
import { packSave } from '#src/platform/server/saveFormat';
import { newPlant } from '#src/player/record/ServerRecord';
import { GAME, playerKey } from '#tools/playerKey';
import { regular } from '#tools/regular';

export const GROWN = 'grown';

const [LEVEL, RUNS, TROPHIES] = [9, 100, 2500];

/** Stores the record of a player who has played for months and owns every plant. */
export async function leaveGrown(dataDir: string): Promise<void> {
  const now = Date.now();
  const store = new Store(dataDir);
  const player = playerKey(deployment.debugOpenId + GROWN);
  const account = newAccount(now - 90 * DAY);
  Object.assign(account, { userCupNum: TROPHIES, userMaxCupNum: TROPHIES, diamonds: 9000, goldCoin: 90_000 });
  for (const { id } of serverTables.cardConfig) if (id > 0) keepPlant(account, newPlant(id, LEVEL));
  const save = packSave(JSON.stringify({ ...regular, roundAllNum: RUNS }));
  await store.change(() => {
    store.accounts.put(player, JSON.stringify(account));
    store.saves.put([...player, GAME], { version: 1, data: save });
  });
  await store.close();
}
