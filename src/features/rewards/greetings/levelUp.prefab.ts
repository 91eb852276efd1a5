import { Clip, Layout, use } from '#engine';
import { fill, group, icon, text } from '#src/ui/kit/basic';
import { clips, move } from '#src/ui/kit/clips';
import { turningRays } from '#src/ui/kit/scenery';
import { dim, titlePlate } from '#src/ui/kit/windows';
import { levelUp } from './levelUp';

const open = new Clip('open', 2.2, {
  tracks: [
    move('', 'opacity', [0, 0], [0.15, 255], [2, 255], [2.2, 0]),
    move('medal', 'scale', [0, 0.2, 'backOut'], [0.45, 1]),
    move('_tips', 'opacity', [0, 0], [0.4, 0], [0.65, 255]),
  ],
});

export default group('root', { size: [1280, 720], extra: [fill, use(levelUp), clips(open)] }, [
  dim(),
  turningRays(860, { at: [0, 60], opacity: 170 }),
  group('medal', { at: [0, 60] }, [
    icon('star', 'resComm/textures/symbol/starLevel', { size: [270, 270], at: [0, 16] }),
    text('_level', '', { font: 68, outlined: true, at: [0, 6] }),
    titlePlate('等级提升', { at: [0, -122] }),
  ]),
  group('_tips', {
    size: [700, 150],
    at: [0, -190],
    extra: [use(Layout, { kind: 'column', spacingY: 12 })],
  }),
]);
