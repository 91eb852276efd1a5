import { gg } from '#src/framework/gg';
import { playerKey } from '#src/framework/storage/playerKey';
import type { ChallengeBossMarketHomeData, WonPlant } from '#src/network/messages/requests/bossChallengeLease';
import { vq_common } from '#src/platform/vq_common';
import { Card_Level_Config } from '#src/tables/configs';

/** Returns the won plant whose lease can begin now; undefined while the player rents another one. */
export function readyOf({ userLeaseCardMap = {}, won = [] }: ChallengeBossMarketHomeData): WonPlant | undefined {
  const { now } = vq_common.servertime;
  const isRenting = Object.values(userLeaseCardMap).some(({ leaseExpirationTime }) => leaseExpirationTime > now);
  return isRenting ? undefined : won.find(({ waits }) => waits);
}

/**
 * Tells the player which plants were won, each once. The server names them as long as they are rented, so that a lost
 * answer doesn't swallow the news.
 */
export function tellWon(home: ChallengeBossMarketHomeData): void {
  const place = playerKey('wonPlants_');
  const told = (gg.storage.getItem(place) ?? '').split('\n');
  const ready = readyOf(home);
  const keyOf = (plant: WonPlant): string => `${plant.id}${plant === ready ? ' ready' : plant.waits ? ' waits' : ''}`;
  // Further plants wait for the end of its lease, which hasn't even begun.
  const won = ready ? [ready] : (home.won ?? []);
  for (const plant of won) {
    if (told.includes(keyOf(plant))) continue;
    const name = Card_Level_Config.getDataByCardId(plant.cardId)?.cardName ?? '精灵';
    const later = plant === ready ? '切换标签或点击刷新即可使用' : '当前租赁到期后，再次进入市场即可使用';
    gg.tzUtils.showToast(`恭喜预约到${name}！${plant.waits ? later : '租期6小时，现在开始'}`);
  }
  if (won.length > 0) gg.storage.setItem(place, won.map(keyOf).join('\n'));
  else gg.storage.removeItem(place);
}
