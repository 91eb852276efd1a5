import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { list, rows } from '#src/ui/kit/lists';
import { color, textSize } from '#src/ui/kit/look';
import { rewardRow } from '#src/ui/kit/rewardRow';
import { turningRays } from '#src/ui/kit/scenery';
import { askAgain } from '../rankedWeek/seasonWindow';
import { RisingStarReward } from './RisingStarReward';

const metal = (top: number, bottom: number, lip: number): BoxStyle => ({
  fill: [top, bottom],
  radius: 20,
  edge: { color: color.white, width: 4, alpha: 0.8 },
  lip: { color: lip, height: 6 },
});
/** Position and metal of the boards for the first three places. */
const metals = [
  { x: 0, y: 108, style: metal(0xffe68f, 0xf5ae2e, 0xb85c10) },
  { x: -290, y: 90, style: metal(0xf0f4f8, 0xa9b5c4, 0x667286) },
  { x: 290, y: 90, style: metal(0xf8cfae, 0xcf8250, 0x8a4420) },
];

const prize = (place: number): NodeSpec => {
  const { style, x, y } = metals[place - 1]!;
  return box(`prize${place}`, style, { size: [272, 166], at: [x, y] }, [
    icon('medal', `resComm/textures/symbol/medal${place}`, { size: [58, 58], at: [-46, 48] }),
    text('place', `第${place}名`, { font: textSize.big, outlined: true, at: [30, 46] }),
    rows(`_rewardList${place}`, { row: rewardItemNew, gap: 14, at: [0, -30], scale: 0.6 }),
  ]);
};

export default group('page', { size: [896, 576], extra: [use(RisingStarReward)] }, [
  turningRays(560, { at: [0, 110], opacity: 120 }),
  prize(2),
  prize(3),
  prize(1),
  list('_list', { row: rewardRow([840, 76]), size: [852, 252], gap: 7, at: [0, -146] }),
  askAgain(-146),
]);
