import {
  Button,
  Clip,
  ClipPlayer,
  Label,
  Layout,
  type NodeSpec,
  ref,
  Skeleton,
  Sprite,
  TouchBlocker,
  use,
} from '#engine';
import { CommonLevelBar } from '#src/ui/cards/CommonLevelBar';
import { levelBar } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, plainButton } from '#src/ui/kit/buttons';
import { tierPicture } from '#src/ui/kit/cards';
import { calling } from '#src/ui/kit/clicks';
import { clips, move } from '#src/ui/kit/clips';
import { color } from '#src/ui/kit/look';
import { titlePlate } from '#src/ui/kit/windows';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { LoopRotation } from '#src/ui/widgets/LoopRotation';
import { CommonCardDetails } from './CommonCardDetails';

const panel = use(CommonCardDetails, {
  ani: ref('ani', ClipPlayer),
  light: ref('light'),
  labTitle: ref('title', Label),
  labName: ref('name', Label),
  spIcon: ref('spirit', Skeleton),
  btContinue: ref('continue', Button),
  touzi: ref('tier', CustomSprite),
  commonLevelBar: ref('level', CommonLevelBar),
  boxSke: ref('boxSke'),
  boxIcon: ref('boxIcon', Sprite),
  tiaoguo: ref('tiaoguo'),
  btnUpStar: ref('btn_shengxing'),
  btnDetails: ref('xiangqing'),
});

/** The rarer the plant, the longer its entrance. */
const entrance = (name: string, seconds: number): Clip =>
  new Clip(name, seconds, {
    tracks: [
      move('light', 'scale', [0, 0], [seconds * 0.6, 1, 'cubicOut']),
      move('stand', 'scale', [0, 0.2], [seconds * 0.3, 0.2], [seconds * 0.7, 1, 'backOut']),
      move('stand', 'opacity', [0, 0], [seconds * 0.3, 0], [seconds * 0.4, 255]),
      move('titlePlate', 'scale', [0, 0], [seconds * 0.6, 0], [seconds, 1, 'backOut']),
      move('label', 'opacity', [0, 0], [seconds * 0.7, 0], [seconds, 255]),
    ],
  });

const tiers = [1, 2, 3, 4, 5, 6].map((tier) => pictureAt(tierPicture(tier), 62, 62));

/** The name's plate, with the tier on its upper edge. */
const asHigh = use(Layout, { kind: 'column', fit: true, spacingY: 6, padding: { top: -31, bottom: 24 } });

const card: NodeSpec = group(
  'ani',
  {
    size: [1280, 720],
    active: false,
    extra: [clips(entrance('dyzs', 1.3), entrance('dyzs2', 1), entrance('dyzs3', 0.8))],
  },
  [
    icon('light', 'resComm/textures/scene/rays', {
      size: [1900, 1900],
      extra: [use(LoopRotation, { speed: 0.2 })],
    }),
    group('stand', { at: [0, -160] }, [{ name: 'spirit', scale: 1.5, components: [use(Skeleton)] }]),
    titlePlate('再次获得超稀有精灵', { at: [0, 270] }),
    box('label', { fill: color.dim, fillAlpha: 0.5, radius: 24 }, { size: [76, 0], at: [-300, 40], extra: [asHigh] }, [
      icon('tier', '', { size: [62, 62], extra: [use(CustomSprite, { spriteFrame: tiers })] }),
      text('name', '', { font: 38, outlined: true, lineHeight: 44 }),
    ]),
    levelBar('level', { size: [260, 30], at: [0, -204] }),
  ],
);

export default group('root', { size: [1280, 720], extra: [fill, panel] }, [
  box('bg', { fill: color.dim, fillAlpha: 0.86 }, { size: [1280, 720], extra: [fill, use(TouchBlocker)] }),
  group('boxSke', { active: false }, [icon('boxIcon', '', { size: [240, 240] })]),
  card,
  calling(
    group('continue', { size: [1280, 720], extra: [fill, use(Button, { pressedScale: 1 })] }, [
      text('tip', '点 击 继 续', { font: 24, outlined: true, extra: [atEdge({ bottom: 10 })] }),
    ]),
    CommonCardDetails,
    'onBtContinue',
  ),
  group('anniu', { size: [600, 66], at: [0, -268], extra: [use(Layout, { spacingX: 40, align: 'center' })] }, [
    calling(blueButton('xiangqing', '详情', { size: [170, 62], active: false }), CommonCardDetails, 'onBtDetails'),
    calling(greenButton('btn_shengxing', '升星', { size: [170, 62], active: false }), CommonCardDetails, 'onBtnUpStar'),
  ]),
  calling(
    plainButton('tiaoguo', '跳过', { size: [120, 54], extra: [atEdge({ top: 26, right: 30 })] }),
    CommonCardDetails,
    'onBtJump',
  ),
]);
