import { gg } from '#src/framework/gg';
import type { ChallengeBossMarketHomeData, WonPlant } from '#src/network/messages/requests/bossChallengeLease';
import { vq_common } from '#src/platform/vq_common';
import { Card_Level_Config } from '#src/tables/configs';

/** The plant that was won and only waits for the player: nothing else is rented. */
export function readyOf({ userLeaseCardMap = {}, won = [] }: ChallengeBossMarketHomeData): WonPlant | undefined {
  const { now } = vq_common.servertime;
  const isRenting = Object.values(userLeaseCardMap).some(({ leaseExpirationTime }) => leaseExpirationTime > now);
  return isRenting ? undefined : won.find(({ waits }) => waits);
}

/** The server names them as long as they are rented, so that no lost answer swallows the news. Each is told once. */
export function tellWon(home: ChallengeBossMarketHomeData): void {
  const place = `wonPlants_${vq_common.mpsdk.openid ?? ''}`;
  const told = (gg.storage.getItem(place) ?? '').split('\n');
  const ready = readyOf(home);
  const keyOf = (plant: WonPlant): string => `${plant.id}${plant === ready ? ' ready' : plant.waits ? ' waits' : ''}`;
  // The next ones wait for its lease, which hasn't begun.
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
