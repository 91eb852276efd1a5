import { type NodeSpec, ProgressBar, ref } from '#engine';
import { prepareView } from '#src/battle/prepare/prepareView';
import { arrow, bobbing } from '#src/ui/kit/arrow';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { boxes } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { TeachGamePlay } from './TeachGamePlay';

/** The goal of the lesson. */
const task: NodeSpec = box(
  'infoTeach',
  { ...boxes.window, inner: undefined, radius: 20 },
  { size: [560, 96], at: [0, 300], active: false, extra: [atEdge({ top: 12 })] },
  [
    richText('content', '', { font: 22, align: 'center', at: [0, 20] }),
    progress('bar', { size: [420, 24], at: [-30, -22] }),
    text('count', '', { font: 20, at: [222, -22] }),
  ],
);

export default prepareView(TeachGamePlay, {
  settings: {
    taskBox: ref('infoTeach'),
    progressBar: ref('infoTeach/bar', ProgressBar),
    jtNode: ref('jtNode'),
    figerNode: ref('figerNode'),
  },
  more: [
    task,
    calling(
      blueButton('tipBtn$', '技巧', { size: [120, 60], at: [560, 240], extra: [atEdge({ right: 30, top: 84 })] }),
      TeachGamePlay,
      'showLvTip',
    ),
    arrow('jtNode'),
    group('figerNode', { at: [-320, -330], active: false, extra: [atEdge({ bottom: 6 }), bobbing(10, 0.4)] }, [
      icon('picture', 'resFirstLoadHalvex/textures/guide/finger', { size: [70, 70] }),
    ]),
  ],
});
