import { type NodeSpec, TouchBlocker, use } from '#engine';
import { box, fill, group, text } from '#src/ui/kit/basic';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { spinner } from '#src/ui/kit/spinner';
import { titleScreen, waitingText } from '../loading/title';
import { touchMark } from './touchMark';

const layer = (name: string): NodeSpec => group(name, { size: [1280, 720], extra: [fill] });

/** Shown while the player has to wait; `showWindowLoading` writes the label and switches it on. */
const loading = box(
  'Loading',
  { fill: color.dim, fillAlpha: 0.45 },
  { size: [1280, 720], active: false, extra: [fill, use(TouchBlocker)] },
  [
    box('plate', boxes.toast, { size: [440, 210] }),
    spinner({ at: [0, 28] }),
    text('jiazaizhong', '', { font: textSize.normal, outlined: true, at: [0, -68], box: [400, 40] }),
  ],
);

/** What the game's one scene holds before the first panel. */
export const mainScene: NodeSpec = group('Canvas', { size: [1280, 720], extra: [fill] }, [
  // An empty layer: the canvas is dark by itself.
  layer('blackBg'),
  // Shown until the boot panel is there.
  group('title', { size: [1280, 720], extra: [fill] }, [...titleScreen(), waitingText('waiting')]),
  layer('RootLayer'),
  layer('NoticeLayer'),
  loading,
  touchMark,
]);
