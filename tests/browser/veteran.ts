import type { Page } from 'playwright-core';
import type { Account } from '#localserver/accounts/Account';
import type { GamePage, PageOptions } from '#tools/browser';
import { openTown, type Resident, type Town } from './town';

export interface Veteran extends Resident, Pick<Town, 'now' | 'passTime' | 'stopClock'> {
  /** Ends the page and the server, and returns what the server knows of the player. */
  account(): Promise<Account>;
}

/** A player who needs no lessons any more, alone on a server. */
export async function openVeteran(
  open: (options?: PageOptions) => Promise<GamePage>,
  before?: (page: Page) => Promise<void>,
  owns?: Partial<Account>,
): Promise<Veteran> {
  const town = await openTown(open, owns && { '': owns });
  const { errors, player } = await town.enter('', before);
  const account = async (): Promise<Account> => {
    await player.page.close();
    await town.close();
    return town.account();
  };
  const { now, passTime, stopClock } = town;
  return { player, errors, account, now, passTime, stopClock };
}
