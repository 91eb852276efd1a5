import { type NodeSpec, use } from '#engine';
import { atEdge, fill, group, text } from '#src/ui/kit/basic';
import { sayBar } from './sayBarView';
import { WordBarrage } from './WordBarrage';

/** The most shouts at once. */
const MOST = 10;

/** Shouts over a watched match, and the field to join in. */
export const barrage: NodeSpec = group(
  '_barrage',
  { size: [1280, 720], active: false, extra: [fill, use(WordBarrage)] },
  [
    group(
      '_shouts',
      { size: [1280, 300], at: [0, 90], extra: [atEdge({ left: 0, right: 0 })] },
      Array.from({ length: MOST }, (_, i) =>
        text(`shout${i}`, '', { font: 24, outlined: true, align: 'left', active: false }),
      ),
    ),
    sayBar('_say', '输入发射弹幕', { width: 560, at: [0, -322], extra: [atEdge({ bottom: 12 })] }),
  ],
);
