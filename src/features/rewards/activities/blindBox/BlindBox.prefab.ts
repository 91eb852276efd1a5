import { Clip, type NodeSpec, use, WayOut } from '#engine';
import { fill, group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { yellowButton } from '#src/ui/kit/buttons';
import { clips, move } from '#src/ui/kit/clips';
import { glow } from '#src/ui/kit/lights';
import { turningRays } from '#src/ui/kit/scenery';
import { dim } from '#src/ui/kit/windows';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { BlindBox } from './BlindBox';
import { BlindRing } from './BlindRing';

const [SIDE, ACROSS] = [132, 190];
const [UPPER, LOWER] = [120, -64];

/** Places of the nine boxes: four above, five below. */
const places = Array.from({ length: 9 }, (_, i): readonly [number, number] =>
  i < 4 ? [(i - 1.5) * ACROSS, UPPER] : [(i - 6) * ACROSS, LOWER],
);

const box = (at: readonly [number, number], i: number): NodeSpec =>
  group(`box${i}`, { size: [SIDE, SIDE], at }, [
    glow('light', 0xffe27a, { size: [SIDE * 1.9, SIDE * 1.9], active: false }),
    icon('icon', 'resComm/textures/scene/present', { size: [SIDE, SIDE] }),
  ]);

const colors = [1, 2, 3, 4, 5].map((id) => pictureAt(`bundle_halvex33/textures/box/${id}`, 220, 220));

const opens = new Clip('opens', 0.9, {
  tracks: [
    move('_box', 'scale', [0, 0.6], [0.12, 1.25, 'backOut'], [0.3, 1]),
    move('_box', 'angle', [0.3, 0], [0.38, 9], [0.46, -9], [0.54, 9], [0.62, -9], [0.7, 0]),
    move('light', 'scale', [0, 0], [0.5, 0.4], [0.9, 1, 'backOut']),
  ],
});

export default group('root', { size: [1280, 720], extra: [fill, use(BlindBox)] }, [
  dim(),
  group('content', { size: [1000, 560] }, [
    text('_words', '里面会是什么呢？', { font: 40, outlined: true, at: [0, 250] }),
    group('_ring', { extra: [use(BlindRing)] }, places.map(box)),
    group('_prize', { at: [0, 20], active: false, extra: [clips(opens)] }, [
      turningRays(620),
      icon('_box', '', { size: [220, 220], extra: [use(CustomSprite, { spriteFrame: colors })] }),
    ]),
    yellowButton('_btStart$', '开始', { size: [240, 76], at: [0, -216], extra: [use(WayOut)] }),
  ]),
]);
