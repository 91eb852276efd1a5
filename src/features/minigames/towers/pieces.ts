import { type NodeSpec, Skeleton, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';
import type { Cell } from './board';

/** The room that a plant takes on its floor. */
export const PLANT = { width: 96, height: 116 } as const;

/** A plant with its level above it; its place is the ground below its feet. */
export const climber = (name: string, isEnemy: boolean): NodeSpec =>
  group(name, { size: [PLANT.width, PLANT.height], anchor: [0.5, 0] }, [
    icon('smoke', 'resLaterLoad/textures/eff/puff', { size: [110, 110], at: [0, 46], active: false }),
    group('living', { scale: isEnemy ? [-0.74, 0.74] : 0.74, extra: [use(Skeleton, { autoPlay: 'idle' })] }),
    box(
      'level',
      isEnemy ? boxes.health : { ...boxes.greenBar, edge: boxes.health.edge },
      { size: [92, 34], at: [0, 130] },
      [text('label', '', { color: color.white, edge: color.outline, box: [80, 30], at: [0, 1], isLively: true })],
    ),
  ]);

export const floor = ({ x, y, width, height }: Cell): NodeSpec =>
  icon('floor', `climbingTower/texture/climbingTower/grid${width > 300 ? 2 : 1}`, {
    // Floors overlap, so that nothing shines through between them.
    size: [width + 2, height + 2],
    at: [x, y],
  });

export const battlements = (x: number, y: number): NodeSpec =>
  icon('battlements', 'climbingTower/texture/climbingTower/roof', { size: [292, 44], anchor: [0.5, 0], at: [x, y] });

export const crown = icon('crown', 'resLaterLoad/textures/eff/crown', { size: [44, 44], at: [0, 122] });
