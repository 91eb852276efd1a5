import { use } from '#engine';
import { atEdge, box, group, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, yellowButton } from '#src/ui/kit/buttons';
import { boxes, color } from '#src/ui/kit/look';
import { podium } from '#src/ui/kit/ranking';
import { dusk, garden, turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { WorldBossGameOver } from './WorldBossGameOver';

const ROW = -310;
const PODIUM = 356;
const GROUND = -190;

export default page('', { panel: use(WorldBossGameOver), ground: garden({ light: dusk, soil: 120 }) }, [
  group('scene', { size: [1280, 720] }, [
    turningRays(900, { at: [ROW, 60], opacity: 110 }, 40),
    text('harmCaption', '当前伤害', { font: 32, outlined: true, at: [ROW, 236] }),
    text('_harm', '0', { font: 84, outlined: true, color: 0xffe27a, at: [ROW, 168] }),
    box('own', boxes.pill, { size: [250, 46], at: [ROW, 96] }, [
      text('caption', '我的排名:', { font: 22, color: color.white, at: [-40, 0] }),
      text('_place', '', { font: 24, color: 0xffe27a, align: 'left', at: [24, 0] }),
    ]),
    group(
      '_row',
      { at: [ROW, GROUND] },
      [0, 1, 2, 3, 4].map((i) => group(`plant${i}`, { at: [(2 - i) * 118, 0], scale: 0.62, active: false })),
    ),
    text('ranks', '伤害排名', { font: 30, outlined: true, at: [PODIUM, 268] }),
    podium('_podium', { at: [PODIUM, GROUND - 20] }),
  ]),
  text('_clock', '', { font: 24, outlined: true, at: [0, 318], active: false, extra: [atEdge({ top: 26 })] }),
  group('ways', { at: [0, -300], extra: [atEdge({ bottom: 60 })] }, [
    greenButton('_btContinue$', '继续挑战', {
      size: [280, 80],
      font: 34,
      icon: 'resComm/textures/symbol/video',
      at: [ROW, 0],
      active: false,
    }),
    yellowButton('_btAward$', '奖励预览', { size: [200, 66], font: 27, at: [PODIUM - 112, 0] }),
    blueButton('_btRank$', '更多', { size: [200, 66], font: 27, at: [PODIUM + 112, 0], active: false }),
  ]),
]);
