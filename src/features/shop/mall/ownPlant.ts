import { Layout, type NodeSpec, use } from '#engine';
import { gg } from '#src/framework/gg';
import { StarCom_Style, StarComm } from '#src/ui/badges/StarComm';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { CommonLevelBar } from '#src/ui/cards/CommonLevelBar';
import { levelBar, starLevel } from '#src/ui/kit/badges';
import { group, icon } from '#src/ui/kit/basic';

const STARS = 15;

const star = group('star', { size: [26, 26] }, [
  icon('off', 'resComm/textures/symbol/starEmpty', { size: [24, 24] }),
  icon('on', 'resComm/textures/symbol/starFull', { size: [24, 24] }),
]);

/** All stars that a plant can have; `lightMarks` lights up those that the player's own one has. */
export const starRow = (name: string, y: number): NodeSpec =>
  group(
    name,
    { size: [420, 26], at: [0, y], extra: [use(Layout, { align: 'center', spacingX: 2 })] },
    Array.from({ length: STARS }, () => star),
  );

/** How far the player's own plant is: the way to its next star, or the last one, which stands at `middle`. */
export const ownPlant = (
  size: readonly [number, number],
  [x, y]: readonly [number, number],
  middle = 0,
): NodeSpec[] => [
  levelBar('_level', { size, at: [x, y] }),
  starLevel('_star', StarCom_Style.style1, { at: [middle, y], active: false }),
];

/** Shows how far the player's own plant is; nothing for a plant that the player doesn't have. */
export function showOwnPlant(card: BaseClass, plantId: number): void {
  const bar = card.$('_level', CommonLevelBar)!;
  const plant = gg.userMgr.getOwnPlant(plantId);
  bar.initData(plantId);
  const star = card.$('_star', StarComm)!;
  star.node.active = !!plant && !bar.node.active;
  star.level = plant ? plant.level - 1 : 0;
}
