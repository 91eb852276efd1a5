import { Button, type NodeSpec, Particles, TouchBlocker, use } from '#engine';
import { fill, group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { turningRays } from '#src/ui/kit/scenery';
import { dim, titlePlate } from '#src/ui/kit/windows';
import { BuffView } from './BuffView';
import { blessingCard } from './blessingCard';

const sparks = use(Particles, {
  picture: pictureAt('resComm/textures/notice/star', 30, 30),
  playOnLoad: false,
  style: {
    burst: 26,
    rate: 0,
    duration: 0,
    life: [0.5, 1],
    speed: [180, 420],
    gravity: { x: 0, y: -420 },
    area: [60, 60],
    scale: [1, 0.3],
    spin: [-200, 200],
    colors: [0xffe27a, 0xffffff, 0xffb84a],
  },
});

/** A blessing in its present. */
const slot = (i: number): NodeSpec =>
  group(`_slot${i}`, {}, [
    blessingCard(`_btPick#${i}$`, { extra: [use(Button, { interactable: false })] }),
    icon('present', 'resComm/textures/scene/present', { size: [190, 190] }),
    group('sparks', { extra: [sparks] }),
  ]);

export default group('root', { size: [1280, 720], extra: [fill, use(BuffView), use(TouchBlocker)] }, [
  dim(),
  turningRays(1100, { opacity: 120 }),
  group('content', { size: [1280, 720] }, [
    group('_head', { at: [0, 262] }, [
      titlePlate('船长祝福'),
      text('hint', '选择一份礼物，陪伴你的冒险', { font: 26, outlined: true, at: [0, -58] }),
    ]),
    slot(0),
    slot(1),
    blueButton('_btRefresh$', '刷新', { at: [0, -236], icon: 'resComm/textures/symbol/refresh' }),
  ]),
]);
