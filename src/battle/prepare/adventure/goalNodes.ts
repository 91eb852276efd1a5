import { Button, type NodeSpec, use } from '#engine';
import { atEdge, box, group, text } from '#src/ui/kit/basic';
import { calling } from '#src/ui/kit/clicks';
import { boxes, color } from '#src/ui/kit/look';
import { markRow } from '#src/ui/kit/meters';
import { NomalGamePlay } from '../NomalGamePlay';

/** Below the counters of lives and wins, which open them. */
const goalBox = (name: string, picture: string): NodeSpec =>
  box(name, boxes.toast, { size: [560, 116], at: [-348, 222], active: false, extra: [atEdge({ left: 12, top: 80 })] }, [
    text('text', '', { font: 24, color: color.cream, box: [520, 34], at: [0, 28] }),
    markRow('marks', picture, -20),
  ]);

/** Over a counter, which is no button itself. */
const touchArea = (name: string, left: number, width: number): NodeSpec =>
  group(name, { size: [width, 62], at: [0, 313], extra: [atEdge({ left, top: 8 }), use(Button, { pressedScale: 1 })] });

export const goalNodes: readonly NodeSpec[] = [
  calling(touchArea('livesTouch', 96, 130), NomalGamePlay, 'onTopAXClick'),
  calling(touchArea('winsTouch', 230, 160), NomalGamePlay, 'onTopJBClick'),
  goalBox('lifeBox', 'resComm/textures/symbol/heartFull'),
  goalBox('winBox', 'resComm/textures/currency/cup'),
];
