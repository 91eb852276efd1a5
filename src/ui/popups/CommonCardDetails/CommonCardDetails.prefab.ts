import {
  Button,
  ClipPlayer,
  Label,
  Layout,
  type NodeSpec,
  ref,
  Skeleton,
  Sprite,
  TouchBlocker,
  use,
  WayOut,
} from '#engine';
import { CommonLevelBar } from '#src/ui/cards/CommonLevelBar';
import { levelBar } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, yellowButton } from '#src/ui/kit/buttons';
import { tierPicture } from '#src/ui/kit/cards';
import { calling } from '#src/ui/kit/clicks';
import { clips } from '#src/ui/kit/clips';
import { titlePlate } from '#src/ui/kit/windows';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { CommonCardDetails } from './CommonCardDetails';
import { before, behind, entranceClips, flash, land, night, shell } from './stage';

const panel = use(CommonCardDetails, {
  ani: ref('ani', ClipPlayer),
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

const tiers = [1, 2, 3, 4, 5, 6].map((tier) => pictureAt(tierPicture(tier), 72, 72));

/** The name's plate, with the tier on its upper edge. */
const asHigh = use(Layout, { kind: 'column', fit: true, spacingY: 8, padding: { top: -36, bottom: 26 } });
const plate = { fill: 0x2a1c3c, fillAlpha: 0.62, radius: 26, edge: { color: 0xffffff, width: 5 } };

const card: NodeSpec = group('ani', { size: [1280, 720], active: false, extra: [fill, clips(...entranceClips)] }, [
  ...behind,
  shell,
  group('stand', { at: [0, -160] }, [{ name: 'spirit', scale: 1.36, components: [use(Skeleton)] }]),
  ...before,
  titlePlate('再次获得超稀有精灵', { at: [0, 298] }),
  box('label', plate, { size: [84, 0], at: [402, 40], extra: [asHigh] }, [
    icon('tier', '', { size: [72, 72], extra: [use(CustomSprite, { spriteFrame: tiers })] }),
    text('name', '', { font: 40, outlined: true, lineHeight: 52 }),
  ]),
  levelBar('level', { size: [230, 32], at: [402, -196] }),
  text('more', '+1', { font: 34, outlined: true, color: 0xbff58a, at: [402, -150], opacity: 0 }),
  flash,
]);

export default group('root', { size: [1280, 720], extra: [fill, panel, use(TouchBlocker)] }, [
  night,
  ...land,
  group('boxSke', { active: false }, [icon('boxIcon', '', { size: [240, 240] })]),
  card,
  calling(
    group('continue', { size: [1280, 720], extra: [fill, use(Button, { pressedScale: 1 }), use(WayOut)] }, [
      text('tip', '点 击 继 续', { font: 24, outlined: true, opacity: 0, extra: [atEdge({ bottom: 18 })] }),
    ]),
    CommonCardDetails,
    'onBtContinue',
  ),
  group(
    'anniu',
    {
      size: [360, 66],
      at: [440, -304],
      extra: [use(Layout, { spacingX: 16, align: 'end' }), atEdge({ right: 30, bottom: 24 })],
    },
    [
      calling(
        greenButton('btn_shengxing', '升星', { size: [150, 62], font: 24, active: false }),
        CommonCardDetails,
        'onBtnUpStar',
      ),
      calling(
        blueButton('xiangqing', '详情', { size: [150, 62], font: 24, active: false }),
        CommonCardDetails,
        'onBtDetails',
      ),
    ],
  ),
  // Far from the button that skips the tree, so that a double tap on that one doesn't skip the drawn cards, too.
  calling(
    yellowButton('tiaoguo', '跳过', { size: [150, 62], font: 24, extra: [atEdge({ left: 30, bottom: 24 })] }),
    CommonCardDetails,
    'onBtJump',
  ),
]);
