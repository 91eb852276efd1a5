import { Button, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { hubTabs } from '#src/ui/kit/hubs';
import { list, rows } from '#src/ui/kit/lists';
import { boxes, buttonShade, buttonStyles, color, textSize } from '#src/ui/kit/look';
import { ownRankRow, podium, rankRow } from '#src/ui/kit/ranking';
import { garden, still, turningRays } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { page } from '#src/ui/kit/windows';
import { Leaderboards } from './Leaderboards';

const PODIUM = -405;
const WINDOW = 230;
const BOARD = [206, 42] as const;

const chosen = { ...buttonStyles.blue, lip: undefined, edge: { color: color.white, width: 3, alpha: 0.75 } };

const board = plate(
  '_btBoard$',
  [{ fill: color.trough, radius: 20 }, chosen],
  {
    size: BOARD,
    extra: [use(BaseClass), use(Button)],
  },
  [
    text('_plain', '', { font: textSize.small, color: color.softInk, box: [180, 30] }),
    text('_chosen', '', { font: textSize.small, box: [180, 30], edge: buttonShade.blue }),
  ],
);

export default page(
  '排行榜',
  {
    panel: use(Leaderboards),
    ground: [...garden(), turningRays(1200, { at: [PODIUM, 30], opacity: 110 }, 40)],
  },
  [
    group('scene', { size: [1280, 720] }, [
      icon('garland', 'bundle5/textures/ranks/garland', { size: [500, 80], at: [PODIUM, 216] }),
      box('shade', { fill: color.dim, fillAlpha: 0.16, radius: 18 }, { size: [460, 36], at: [PODIUM, -284] }),
      podium('_podium', { at: [PODIUM, -284] }),
      ...still([
        spirit('broccoli', { at: [PODIUM - 170, -352], scale: 0.56 }),
        spirit('pear', { at: [PODIUM - 60, -356], scale: 0.54 }),
        spirit('sunFlower', { at: [PODIUM + 60, -352], scale: 0.56 }),
        spirit('juzi', { at: [PODIUM + 170, -356], scale: 0.54 }),
      ]),
      hubTabs({ size: [752, 56], tab: [178, 56], gap: 12, at: [WINDOW, 306], across: true }),
      box('window', boxes.window, { size: [788, 640], at: [WINDOW, -34] }),
      box('trough', { fill: color.trough, radius: 23 }, { size: [424, 48], at: [WINDOW, 246] }),
      rows('_boards', { row: board, gap: 4, at: [WINDOW, 246] }),
      list('_list', { row: rankRow({ plants: true }), size: [752, 452], gap: 6, at: [WINDOW, -12] }),
      text('_note', '', { font: textSize.big, color: color.faintInk, at: [WINDOW, 0] }),
      ownRankRow('_own', { plants: true, wider: 30, at: [WINDOW, -290] }),
    ]),
  ],
);
