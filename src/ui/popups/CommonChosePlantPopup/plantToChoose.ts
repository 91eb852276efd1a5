import { type NodeSpec, ref, Toggle, use } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { box, group, icon } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';

export const PLATE = [120, 120] as const;
const FRAME = { radius: 20, edge: { color: color.green, width: 7 } };

const award = awardItem('plant', { extra: [use(Toggle, { mark: ref('chosen'), pressedScale: 1 })] });
/** A cell of a list in which the player chooses one plant. */
export const plantToChoose: NodeSpec = {
  ...award,
  children: [
    ...(award.children ?? []),
    group('chosen', { size: PLATE, at: [0, 18], active: false }, [
      box('frame', FRAME, { size: [128, 128] }),
      box(
        'mark',
        { fill: color.green, radius: 18, edge: { color: color.white, width: 3 } },
        { size: [36, 36], at: [48, 48] },
        [icon('check', 'resComm/textures/symbol/check', { size: [24, 24] })],
      ),
    ]),
  ],
};
