import { Button, TouchBlocker, use } from '#engine';
import { fill, group, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { turningRays } from '#src/ui/kit/scenery';
import { dim, titlePlate } from '#src/ui/kit/windows';
import { BuffView } from './BuffView';
import { blessingCard } from './blessingCard';

export default group('root', { size: [1280, 720], extra: [fill, use(BuffView), use(TouchBlocker)] }, [
  dim(),
  turningRays(1100, { opacity: 120 }),
  group('content', { size: [1280, 720] }, [
    group('head', { at: [0, 262] }, [
      titlePlate('船长祝福'),
      text('hint', '选择一份礼物，陪伴你的冒险', { font: 26, outlined: true, at: [0, -58] }),
    ]),
    ...[0, 1].map((i) => blessingCard(`_btPick#${i}$`, { extra: [use(Button)] })),
    blueButton('_btRefresh$', '刷新', { at: [0, -236], icon: 'resComm/textures/symbol/refresh' }),
  ]),
]);
