import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import type { NodeSpec } from '#engine';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { BaseClass } from '../base/BaseClass';
import { icon, text } from './basic';
import { setText } from './fill';
import { row, rows } from './lists';
import { placesText } from './placesText';

const MEDAL = 46;

/** A table row with a range of ranks and the rewards that they bring; `hasMedals` leaves room for `drawPlaces`. */
export const rewardRow = (size: readonly [width: number, height: number], hasMedals = false): NodeSpec => {
  const left = 26 - size[0] / 2;
  return row({ size }, [
    ...(hasMedals ? [icon('_medal', '', { size: [MEDAL, MEDAL], at: [left + MEDAL / 2 - 8, 0] })] : []),
    text('_place', '', { align: 'left', at: [left + (hasMedals ? MEDAL : 0), 0], box: [hasMedals ? 190 : 240, 40] }),
    rows('_rewards', { row: rewardItemNew, align: 'end', gap: 16, at: [size[0] / 2 - 24, 0], scale: 0.56 }),
  ]);
};

/** Names the places of a row. Each of the first three has its medal. */
export function drawPlaces(cell: BaseClass, rank: number | string): void {
  const medal = cell.$('_medal')!;
  medal.active = Number(rank) <= 3;
  if (medal.active) loadIconSprite(medal, `resComm/textures/symbol/medal${rank}`);
  setText(cell.$('_place'), `${placesText(rank)}：`);
}
