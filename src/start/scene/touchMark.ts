import { type NodeSpec, ref, Skeleton, SkeletonData, use } from '#engine';
import { TouchEffect } from '#src/ui/effects/TouchEffect';
import { group, pictureAt } from '#src/ui/kit/basic';

const picture = pictureAt('resComm/textures/loadSp/sparkle', 64, 64);
const data = new SkeletonData('touch', {
  slots: [{ name: 'body', part: 'body', picture, x: 0, y: 0 }],
  animations: { idle: { motion: 'burst', length: 0.4, times: 1 } },
});

/** Shows a small light at every touch, above all screens. */
export const touchMark: NodeSpec = group(
  'touchMark',
  { zIndex: 1000, extra: [use(TouchEffect, { armature: ref('mark', Skeleton) })] },
  [{ name: 'mark', active: false, components: [use(Skeleton, { data })] }],
);
