import type { ServerReward } from '#src/framework/data/rewards';
import { summed } from '#src/framework/data/summed';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import type { MissionLayer } from '#src/network/messages/requests/dispatchNew';
import { chanceOf } from '../chance';

/**
 * What the plants have brought. `rest` is how much of the next item is earned already, by item: `DAY` is a whole one.
 */
export interface Earned {
  rewards: ServerReward[];
  rest: Record<number, number>;
}

/**
 * What a layer brings between two moments. The same question gets the same answer, and the parts of a span bring as
 * much as the whole: items that aren't whole yet go on from `rest`, and the chances of each full hour are drawn from
 * `luck` and that hour.
 */
export function earn(layer: MissionLayer, from: number, to: number, luck: string, before: Earned['rest'] = {}): Earned {
  const rest = { ...before };
  const rewards = layer.reward.map((reward) => {
    const parts = (rest[reward.detailRewardType] ?? 0) + reward.rewardNum * Math.max(0, to - from);
    rest[reward.detailRewardType] = parts % DAY;
    return { ...reward, rewardNum: Math.floor(parts / DAY) };
  });
  for (let hour = Math.floor(from / HOUR) + 1; hour <= Math.floor(to / HOUR); hour++) {
    const chance = chanceOf(`${luck}/${hour}`);
    for (const [i, reward] of layer.reward1.entries())
      if (chance() * 24 < (layer.reward2[i] ?? 0) / 100) rewards.push(reward);
  }
  return { rewards: summed(rewards), rest };
}
