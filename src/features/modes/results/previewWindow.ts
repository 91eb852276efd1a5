import { type BoxStyle, Button, type ConcreteComponentClass, type NodeSpec, use } from '#engine';
import { frontSign } from '#src/battle/prepare/frontSign';
import { infoBox } from '#src/battle/prepare/infoBox';
import type { PopupPanel } from '#src/ui/base/PopupPanel';
import { headIcon } from '#src/ui/kit/badges';
import { group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { day, moonlight } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';

const STEP = 164;

/** By day, and by night as in the tower. */
const grounds = [day, moonlight].map(({ sky, grass }): BoxStyle => ({ fill: [sky[1], grass[0]], radius: 18 }));

const cell = (_: unknown, place: number): NodeSpec =>
  group(`_btUnit#${place}$`, { size: [150, 210], at: [(place - 2) * STEP, -96], extra: [use(Button)] }, [
    icon('plot', 'resComm/textures/scene/plot', { size: [136, 41], at: [0, -62] }),
    group('unit', { at: [0, -62] }),
  ]);

/** A window that shows a player's row; `more` stands above the row, at the right. */
export const previewWindow = (
  title: string,
  Panel: ConcreteComponentClass<PopupPanel>,
  more: readonly NodeSpec[] = [],
): NodeSpec =>
  popup(title, { size: [900, 500], panel: use(Panel) }, [
    headIcon('_head', { side: 84, at: [-360, 132] }),
    text('_name', '', { font: 28, align: 'left', box: [360, 40], at: [-300, 148] }),
    badge('_school', '混合流', { at: [-254, 110], color: color.green, size: [104, 30] }),
    plate('_btGround', grounds, { size: [850, 290], at: [0, -93], extra: [use(Button, { pressedScale: 1 })] }),
    group('_row', {}, Array.from({ length: 5 }, cell)),
    text('_note', '还没有阵容', { font: 28, color: color.softInk, at: [0, -93] }),
    // On the upper edge, above the stars of a super unit.
    frontSign('left', { at: [-2 * STEP, 52] }),
    ...more,
    infoBox('_info', { at: [0, 186] }),
  ]);
