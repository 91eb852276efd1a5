import { Mask, type NodeSpec, Particles, RichText, ref, use } from '#engine';
import { Broadcast } from '#src/framework/notice/Broadcast';
import { box, group, icon, pictureAt, richText } from '#src/ui/kit/basic';
import { boxes, textSize } from '#src/ui/kit/look';

const WIDTH = 200;
/** How far right of the middle the bar is: between the buttons of the lobby, and beside those of a fight. */
const ASIDE = 390;

/** Coloured sparks, and a few stars that fly further and fall. */
const burst = (name: string, x: number, y: number, colors: readonly number[]): NodeSpec =>
  group(name, { at: [x, y] }, [
    group('sparks', {
      extra: [
        use(Particles, {
          playOnLoad: false,
          inRealTime: true,
          style: {
            burst: 60,
            duration: 0,
            life: [0.7, 1.2],
            speed: [60, 260],
            gravity: { x: 0, y: -130 },
            scale: [2.6, 0.6],
            colors,
          },
        }),
      ],
    }),
    group('stars', {
      extra: [
        use(Particles, {
          playOnLoad: false,
          inRealTime: true,
          picture: pictureAt('resComm/textures/notice/star', 34, 34),
          style: {
            burst: 9,
            duration: 0,
            life: [1, 1.6],
            speed: [130, 260],
            gravity: { x: 0, y: -200 },
            scale: [1, 0.5],
            spin: [-200, 200],
          },
        }),
      ],
    }),
  ]);

export default group(
  'broadcast',
  {
    size: [WIDTH + 90, 50],
    at: [ASIDE, 0],
    extra: [use(Broadcast, { mask: ref('mask'), richText: ref('text', RichText), skeNode: ref('skeNode') })],
  },
  [
    box('back', boxes.toast, { size: [WIDTH + 90, 50] }),
    group('mask', { size: [WIDTH, 44], at: [16, 0], extra: [use(Mask)] }, [
      richText('text', '', { font: textSize.normal, color: 0xffffff, align: 'center' }),
    ]),
    icon('horn', 'resComm/textures/notice/horn', { size: [68, 68], at: [-WIDTH / 2 - 22, 2] }),
    group('skeNode', { at: [-ASIDE, -110] }, [
      burst('yh1_ske', -290, 10, [0xffc62e, 0xe8492f, 0xff8a3c]),
      burst('yh2_ske', 290, -20, [0x2f93de, 0x8a5be0, 0xff5fa2]),
      burst('yh3_ske', 0, -60, [0xff5fa2, 0xffc62e, 0x3fb0a0]),
    ]),
  ],
);
