import { ClipPlayer, type NodeSpec, Skeleton, use } from '#engine';
import { PLACE_WIDTH } from '#src/battle/core/lengths';
import { group } from '#src/ui/kit/basic';
import { attackPill, healthPill } from '#src/ui/kit/cards';

/** A little smaller than drawn, so that neighbours don't touch. */
export const BODY_SCALE = 0.92;
/** Where shots leave and land. */
const MIDDLE = 62;
const PILL = [47, 33] as const;

/** A unit's node stands on the ground below its body. */
export const unitNode = (name: string): NodeSpec =>
  group(name, { size: [PLACE_WIDTH, 150], anchor: [0.5, 0], extra: [use(ClipPlayer)] }, [
    { name: 'ske', scale: BODY_SCALE, components: [use(Skeleton, { autoPlay: 'idle' })] },
    { name: 'shotNode', at: [0, MIDDLE] },
    group('info', { at: [0, -27] }, [
      attackPill('zw_att', '', { at: [-26, 0], size: PILL, isLively: true }),
      healthPill('zw_hp', '', { at: [26, 0], size: PILL, isLively: true }),
    ]),
  ]);
