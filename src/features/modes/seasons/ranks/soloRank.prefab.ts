import { type NodeSpec, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { awardItem } from '#src/ui/kit/awards';
import { atEdge, box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { hubTabs } from '#src/ui/kit/hubs';
import { list, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { ownRankRow, podium, rankRow } from '#src/ui/kit/ranking';
import { dusk, garden, still, turningRays } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { page } from '#src/ui/kit/windows';
import { SoloRank } from './SoloRank';

const PODIUM = -405;
const WINDOW = 230;

const SIZE = [746, 82] as const;
/** A place of the last season, and what it has brought. */
const last = (name: string, place: Place = {}, wider = 0): NodeSpec =>
  group(name, { size: SIZE, ...place, extra: [use(BaseClass)] }, [
    { ...rankRow({ size: SIZE, wider }), name: 'place' },
    rows('_rewards', { row: awardItem('row'), align: 'end', gap: 2, at: [277, -10], scale: 0.56 }),
  ]);

export default page(
  '天梯排行',
  {
    panel: use(SoloRank),
    ground: [...garden({ light: dusk }), turningRays(1200, { at: [PODIUM, 30], opacity: 110 }, 40)],
  },
  [
    group('scene', { size: [1280, 720] }, [
      icon('garland', 'bundle5/textures/ranks/garland', { size: [500, 80], at: [PODIUM, 216] }),
      box('shade', { fill: color.dim, fillAlpha: 0.16, radius: 18 }, { size: [460, 36], at: [PODIUM, -284] }),
      podium('_podium', { at: [PODIUM, -284] }),
      ...still([
        spirit('strawberry', { at: [PODIUM - 150, -352], scale: 0.56 }),
        spirit('juzi', { at: [PODIUM, -356], scale: 0.54 }),
        spirit('broccoli', { at: [PODIUM + 150, -352], scale: 0.56 }),
      ]),
      hubTabs({ size: [752, 56], tab: [180, 56], gap: 10, at: [WINDOW, 306], across: true }),
      box('window', boxes.window, { size: [788, 640], at: [WINDOW, -34] }),
      text('hint', '天梯排行每五分钟刷新一次', { font: 20, color: color.softInk, at: [WINDOW, 250] }),
      list('_list', { row: rankRow({ plants: true }), size: [752, 456], gap: 6, at: [WINDOW, -2] }),
      list('_lastList', { row: last('row'), size: [752, 456], gap: 6, at: [WINDOW, -2], active: false }),
      text('_note', '', { font: textSize.big, color: color.faintInk, at: [WINDOW, 0] }),
      ownRankRow('_own', { plants: true, wider: 30, at: [WINDOW, -290] }),
      last('_ownLast', { at: [WINDOW, -290] }, 30),
    ]),
    symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
      size: [46, 44],
      at: [-330, 319],
      extra: [atEdge({ left: 290, top: 18 })],
    }),
  ],
);
