import { TouchBlocker, use } from '#engine';
import { atEdge, fill, group, text } from '#src/ui/kit/basic';
import { progress } from '#src/ui/kit/meters';
import { garden } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { GameLoad } from './GameLoad';

export default group('root', { size: [1280, 720], extra: [fill, use(GameLoad), use(TouchBlocker)] }, [
  ...garden({ soil: 152 }),
  group('spirits', { at: [0, -190], size: [1280, 200], extra: [atEdge({ bottom: 70 })] }, [
    spirit('broccoli', { at: [-230, 20], scale: 1.2 }),
    spirit('strawberry', { at: [-76, 8], scale: 1.2 }),
    spirit('juzi', { at: [76, 8], scale: 1.2 }),
    spirit('pear', { at: [230, 20], scale: 1.2 }),
  ]),
  group('below', { size: [600, 100], at: [0, -300], extra: [atEdge({ bottom: 20 })] }, [
    text('tip', '精灵们正在集合…', { font: 26, outlined: true, at: [0, 26] }),
    progress('_bar', { size: [560, 28], at: [0, -14], dark: true }),
  ]),
]);
