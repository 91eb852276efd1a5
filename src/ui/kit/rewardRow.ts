import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import type { NodeSpec } from '#engine';
import { text } from '#src/ui/kit/basic';
import { row, rows } from '#src/ui/kit/lists';

/** A table row with a range of ranks and the rewards that they bring. */
export const rewardRow = (size: readonly [width: number, height: number]): NodeSpec =>
  row({ size }, [
    text('_place', '', { align: 'left', at: [26 - size[0] / 2, 0], box: [240, 40] }),
    rows('_rewards', { row: rewardItemNew, align: 'end', gap: 16, at: [size[0] / 2 - 24, 0], scale: 0.56 }),
  ]);
