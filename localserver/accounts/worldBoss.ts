import { bossMail, fallMail, worldBossRankConfig } from '#content/battle/bosses/worldRewards';
import { LAST_REPORTS } from '#src/network/messages/requests/worldBoss';
import type { Visitor } from '../ladders/index';
import { WorldBoss } from '../worldBoss/WorldBoss';
import { begunWindow } from '../worldBoss/windows';
import { sendLetter } from './mailbox';

export interface BossFights {
  /** End of the window in which the player fought; 0 for none. */
  end: number;
  count: number;
}

export const newBossFights = (): BossFights => ({ end: 0, count: 0 });

/** Sends the letters with the rewards for the player's place and for the boss's fall. */
export function catchUpWorldBoss(visitor: Visitor): void {
  const { account, now, player, store } = visitor;
  const { end } = account.secrets.bossFights;
  if (end === 0 || now < end + LAST_REPORTS) return;
  account.secrets.bossFights = newBossFights();
  const boss = new WorldBoss(store, begunWindow(end - 1));
  if (boss.scoreOf(player) === 0) return;
  const { own } = boss.board({ account, now: end, player, store });
  const place = (own.ranking ?? 0) + 1;
  const row = worldBossRankConfig.find(({ maxRank, minRank }) => place >= minRank && place <= maxRank);
  if (row) sendLetter(visitor, bossMail(end, place, row.rewardInfoBeans));
  if (boss.fall(end) !== null) sendLetter(visitor, fallMail(end));
}
