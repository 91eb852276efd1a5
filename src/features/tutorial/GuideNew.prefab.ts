import { Button, Label, Mask, type NodeSpec, RichText, ref, Skeleton, TouchBlocker, use } from '#engine';
import { atEdge, box, fill, group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { endless, entrance, move } from '#src/ui/kit/clips';
import { boxes, buttonShade, color, textSize } from '#src/ui/kit/look';
import { GuideHand } from './GuideHand';
import { GuideMask } from './GuideMask';
import { GuideNew } from './GuideNew';
import { GuideStory } from './GuideStory';

/** Larger than any screen, wherever the hole is. */
const DARK: readonly [number, number] = [6000, 6000];
const TALK_WIDTH = 540;

const taps = endless(
  0.9,
  move('hand', 'y', [0, -46], [0.3, -34, 'sineInOut'], [0.5, -46, 'sineIn'], [0.9, -46]),
  move('hand', 'scale', [0, 1], [0.3, 1.1, 'sineInOut'], [0.5, 0.94, 'sineIn'], [0.9, 1]),
  move('wave', 'scale', [0, 0.2], [0.45, 0.2], [0.9, 1.2, 'quadOut']),
  move('wave', 'opacity', [0, 0], [0.45, 0], [0.5, 230], [0.9, 0]),
);

const shines = endless(1.2, move('', 'opacity', [0, 255, 'sineInOut'], [0.6, 120, 'sineInOut'], [1.2, 255]));

const mask: NodeSpec = group(
  'maskGuideNode',
  {
    size: [1280, 720],
    extra: [
      fill,
      use(GuideMask, {
        hole: ref('maskOut'),
        reach: ref('reach'),
        ring: ref('ring'),
        talk: ref('talk'),
        tip: ref('tip', RichText),
        texture: ref('texture'),
        finger: ref('finger'),
        wayOut: ref('jumpNode'),
      }),
    ],
  },
  [
    group('maskOut', { extra: [use(Mask, { shape: 'rounded', radius: 18, inverted: true })] }, [
      box('maskInter', { fill: color.dim, fillAlpha: 0.52 }, { size: DARK, extra: [use(TouchBlocker)] }),
    ]),
    group('reach', { active: false, extra: [use(Mask, { inverted: true })] }, [
      group('around', { size: DARK, extra: [use(TouchBlocker)] }),
    ]),
    box(
      'ring',
      { fill: color.white, fillAlpha: 0, edge: { color: 0xffe36b, width: 5 } },
      { size: [10, 10], extra: [shines, use(TouchBlocker)] },
    ),
    box('talk', { ...boxes.window, inner: undefined, radius: 20 }, { size: [TALK_WIDTH, 70] }, [
      richText('tip', '', { font: 23, width: TALK_WIDTH - 40, lineHeight: 33, align: 'center' }),
      group('texture'),
    ]),
    group('finger', { extra: [taps, use(GuideHand)] }, [
      box(
        'wave',
        { fill: color.white, fillAlpha: 0.2, radius: 32, edge: { color: color.white, width: 5 } },
        { size: [64, 64] },
      ),
      icon('hand', 'resFirstLoadHalvex/textures/guide/finger', { size: [76, 76], at: [14, -46] }),
    ]),
  ],
);

const story: NodeSpec = group(
  'storyGuide',
  {
    size: [1280, 720],
    extra: [
      fill,
      use(GuideStory, {
        head: ref('headSle', Skeleton),
        nameLabel: ref('nameLabel', Label),
        word: ref('word', Label),
      }),
    ],
  },
  [
    box('shade', { fill: color.dim, fillAlpha: 0.42 }, { size: [1280, 720], extra: [fill] }),
    group('msg', { size: [980, 190], at: [0, -232], extra: [atEdge({ bottom: 34 })] }, [
      box('paper', boxes.window, {
        size: [980, 170],
        extra: [entrance(0.2, move('', 'scale', [0, 0.9, 'backOut'], [0.2, 1]))],
      }),
      group('headSle', { at: [-368, -62], scale: 1.7, extra: [use(Skeleton)] }),
      box('name', boxes.title, { size: [190, 52], at: [-150, 84] }, [
        text('nameLabel', '', { font: 25, edge: buttonShade.orange, box: [160, 40] }),
      ]),
      text('word', '', { font: 27, align: 'left', anchor: [0, 1], box: 640, lineHeight: 40, at: [-225, 24] }),
    ]),
  ],
);

export default group(
  'root',
  {
    size: [1280, 720],
    extra: [
      fill,
      use(GuideNew, {
        maskGuideNode: ref('maskGuideNode', GuideMask),
        storyGuide: ref('storyGuide', GuideStory),
        continueNode: ref('continueNode'),
        senceBtnNode: ref('senceBtnNode'),
        jumpNode: ref('jumpNode'),
      }),
    ],
  },
  [
    mask,
    story,
    box(
      'continueNode',
      { fill: color.wood, radius: 17, edge: { color: color.cream, width: 3 } },
      { size: [126, 34], extra: [atEdge({ bottom: -24, centerX: 0 }), shines] },
      [text('label', '点击继续', { font: textSize.small, color: color.white })],
    ),
    calling(
      group('senceBtnNode', { size: [1280, 720], extra: [fill, use(Button, { pressedScale: 1 })] }),
      GuideNew,
      'onScreenClick',
    ),
    calling(
      blueButton('jumpNode', '跳过', {
        size: [112, 52],
        font: 23,
        at: [464, 232],
        // `GuideNew` sets the edges.
        extra: [atEdge({})],
      }),
      GuideNew,
      'jumpGuide',
    ),
  ],
);
