import { gg } from '#src/framework/gg';
import type { WonPlant } from '#src/network/messages/requests/bossChallengeLease';
import { vq_common } from '#src/platform/vq_common';
import { Card_Level_Config } from '#src/tables/configs';

const keyOf = ({ id, waits }: WonPlant): string => `${id}${waits ? ' waits' : ''}`;

/** The server names them as long as they are rented, so that no lost answer swallows the news. Each is told once. */
export function tellWon(won: readonly WonPlant[]): void {
  const place = `wonPlants_${vq_common.mpsdk.openid ?? ''}`;
  const told = (gg.storage.getItem(place) ?? '').split('\n');
  for (const plant of won) {
    if (told.includes(keyOf(plant))) continue;
    const name = Card_Level_Config.getDataByCardId(plant.cardId)?.cardName ?? '精灵';
    const when = plant.waits ? '当前租赁到期后，再次进入市场即可使用' : '租期6小时，现在开始';
    gg.tzUtils.showToast(`恭喜预约到${name}！${when}`);
  }
  if (won.length > 0) gg.storage.setItem(place, won.map(keyOf).join('\n'));
  else gg.storage.removeItem(place);
}
