import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, use } from '#engine';
import { group, icon, type Place, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { plate, rarities } from '#src/ui/kit/cards';
import { rows } from '#src/ui/kit/lists';
import { boxes, cardStyle, color, rarityColor } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { ChapterBoard } from './ChapterBoard';

const ARROW = 'resComm/textures/symbol/arrow';
const side = { size: [48, 60] } as const;

const grounds = rarities.map((rarity) => ({ ...cardStyle(rarity), radius: 24 }));
const worths = rarities.map((rarity) => ({ ...boxes.redPoint, fill: rarityColor(rarity), radius: 18 }));

/** One pack at a time, with arrows to the others. */
export const chapterBoard = (name: string, place: Place = {}): NodeSpec =>
  group(name, { size: [440, 352], ...place, extra: [use(ChapterBoard)] }, [
    plate('_ground', grounds, { size: [440, 352] }),
    turningRays(260, { at: [0, 40], opacity: 110 }),
    icon('cup', 'resComm/textures/currency/cup', { size: [48, 48], at: [-54, 136] }),
    text('_trophies', '', { font: 36, outlined: true, align: 'left', at: [-24, 136] }),
    rows('_large', { row: rewardItemNew, gap: 16, at: [0, 52], scale: 0.84 }),
    rows('_small', { row: rewardItemNew, gap: 14, at: [0, -48], scale: 0.56 }),
    symbolButton('_btLeft$', ARROW, 'yellow', { ...side, at: [-186, 40], turn: 180 }),
    symbolButton('_btRight$', ARROW, 'yellow', { ...side, at: [186, 40] }),
    priceButton('_btPay$', { size: [210, 62], at: [0, -126] }),
    plate('_worth', worths, { size: [116, 36], at: [158, 150] }, [
      text('label', '', { font: 20, color: color.white, box: [100, 28] }),
    ]),
  ]);
