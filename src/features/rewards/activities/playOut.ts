import { wait } from '#engine';
import { showRewards } from '#src/features/shop/buying/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';

/** Blocks the hub while a page animates what was won, then shows and credits it, also when the page is gone. */
export async function playOut(
  seconds: number,
  rewards: readonly ServerReward[],
  source: string,
  closed?: () => void,
): Promise<void> {
  gg.eventManager.emit('limitActivityBlockAll', true);
  await wait(seconds * 1000);
  gg.eventManager.emit('limitActivityBlockAll', false);
  showRewards(rewards, { source, closed });
}
