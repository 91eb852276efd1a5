import type { Account } from '#localserver/accounts/Account';
import { type PlayerKey, Store } from '#localserver/store';

/** What a server that has stopped knew of a player. */
export async function storedAccount(dataDir: string, player: PlayerKey): Promise<Account> {
  const store = new Store(dataDir);
  const text = store.accounts.get(player)!;
  await store.close();
  return JSON.parse(text);
}
