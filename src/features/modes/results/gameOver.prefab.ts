import { Layout, type NodeSpec, TouchBlocker, use, WayOut } from '#engine';
import { atEdge, box, fill, group, icon, richText, text, withMore } from '#src/ui/kit/basic';
import { blueButton, captionWidth, greenButton, symbolButton, yellowButton } from '#src/ui/kit/buttons';
import { boxes, buttonShade, color } from '#src/ui/kit/look';
import { counter, markRow } from '#src/ui/kit/meters';
import { garden, moonlight, turningRays } from '#src/ui/kit/scenery';
import { dim } from '#src/ui/kit/windows';
import { cupStrip } from './cupStrip';
import { GameOver } from './GameOver';

const VIDEO = 'resComm/textures/symbol/video';

const boxCard = icon('_boxCard', '', { size: [30, 30], active: false });

/** Keeps the visible buttons in the middle. */
const side: Partial<Layout> = { kind: 'row', align: 'center', spacingX: 40 };

const captioned = (button: NodeSpec, ...caption: readonly NodeSpec[]): NodeSpec =>
  withMore(
    button,
    group('caption', { size: [320, 30], at: [0, 60], extra: [use(Layout, { align: 'center', spacingX: 8 })] }, caption),
  );

/** A tip, with its picture, that makes the next run a better one. */
const advice = (i: number, picture: string, caption: string): NodeSpec =>
  box(`advice${i}`, boxes.pill, { size: [212, 50], at: [i * 226 - 68, -62] }, [
    icon('icon', picture, { size: [34, 34], at: [-captionWidth(caption, 21) / 2 - 6, 0] }),
    text('label', caption, { font: 21, color: color.white, at: [18, 0] }),
  ]);

export default group('root', { size: [1280, 720], extra: [fill, use(GameOver), use(TouchBlocker)] }, [
  group('_day', { size: [1280, 720], extra: [fill] }, garden({ soil: 84 })),
  group('_night', { size: [1280, 720], extra: [fill], active: false }, garden({ soil: 84, light: moonlight })),
  dim(),
  group('content', { size: [1280, 720] }, [
    group('_rays', { at: [0, 150] }, [turningRays(1500, { opacity: 110 }, 30)]),
    group(
      '_row',
      { at: [0, 178] },
      [0, 1, 2, 3, 4].map((i) => group(`unit${i}`, { scale: 0.54, active: false })),
    ),
    box('banner', boxes.title, { size: [560, 86], at: [0, 150] }, [
      text('_title', '', { font: 56, edge: buttonShade.orange, at: [0, 3] }),
    ]),
    markRow('_wins', 'resComm/textures/currency/cup', 78),
    counter('_trophies', 'resComm/textures/currency/cup', { at: [0, 24], size: [170, 46] }),
    group('_streak', { at: [200, 24] }, [
      text('_streakWins', '', { font: 24, outlined: true, align: 'left', at: [-84, 0] }),
      text('_bonus', '', { font: 28, color: 0xffd23e, outlined: true, align: 'left', at: [10, 0] }),
    ]),
    group('_rewards', { size: [860, 130], at: [0, -94] }),
    group('_noRewards', { at: [0, -76] }, [
      text('comfort', '再接再厉，下次一定能行！', { font: 28, outlined: true }),
      text('how', '如何变强', { font: 24, outlined: true, at: [-238, -62] }),
      advice(0, 'resComm/textures/loadSp/optional2', '解锁更多精灵'),
      advice(1, 'resComm/textures/symbol/starFull', '升星精灵'),
    ]),
    text('_layers', '', { font: 22, outlined: true, at: [0, -95] }),
    group('_endless', { size: [860, 110], at: [0, -149] }),
    richText('_hint', '', { font: 24, color: color.white, align: 'center', at: [0, -211] }),
  ]),
  cupStrip('_ranks', { at: [452, 6] }),
  group('buttons', { size: [900, 90], at: [0, -290], extra: [atEdge({ bottom: 24 }), use(Layout, side)] }, [
    blueButton('_btDetail$', '战报', { size: [190, 80] }),
    symbolButton('_btShare$', 'resComm/textures/symbol/share', 'blue', { size: [76, 80] }),
    captioned(
      greenButton('_btHide$', '继续', { size: [240, 84], font: 36, extra: [use(WayOut)] }),
      richText('_triesLeft', '', { font: 20, color: color.white }),
    ),
    captioned(
      yellowButton('_btBox$', '再领一次', { size: [240, 80], font: 26, icon: VIDEO }),
      text('_boxGold', '', { font: 18, outlined: true }),
      boxCard,
    ),
  ]),
]);
