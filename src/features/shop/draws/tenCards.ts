import { Button, type ComponentSpec, type NodeSpec, TouchBlocker, use, WayOut } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { atEdge, fill, group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { plate, schoolPicture } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { glow, sparkles } from '#src/ui/kit/lights';
import { rows } from '#src/ui/kit/lists';
import { cardStyle, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { turningRays } from '#src/ui/kit/scenery';
import { land, night } from '#src/ui/popups/CommonCardDetails/stage';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';

const CARD = [180, 236] as const;
const [WIDTH, HEIGHT] = CARD;
const schools = [0, 1, 2, 3, 4, 5, 99].map((school) => pictureAt(schoolPicture(school), 36, 36));
const breath = endless(1.8, move('', 'opacity', [0, 120, 'sineInOut'], [0.9, 230, 'sineInOut'], [1.8, 120]));

const stars = sparkles('stars', {
  area: [190, 240],
  rate: 6,
  life: [0.6, 1.3],
  speed: [20, 110],
  scale: [0.8, 0.1],
});

const card = group('card', { size: CARD, extra: [use(BaseClass)] }, [
  // Shines in the colour of the plant's rarity.
  glow('_light', color.white, { size: [270, 340], extra: [breath] }),
  group('_gold', { active: false }, [glow('shine', 0xffd24a, { size: [310, 400] }), turningRays(330, {}, 12), stars]),
  group('_card', { size: CARD }, [
    plate('_plate', [1, 2, 3].map(cardStyle), { size: CARD }),
    icon('_icon', '', { size: [132, 132], at: [0, 26] }),
    text('_name', '', { font: 23, box: [WIDTH - 24, 34], at: [0, 34 - HEIGHT / 2] }),
    icon('_school', '', {
      size: [36, 36],
      at: [WIDTH / 2 - 24, HEIGHT / 2 - 24],
      extra: [use(CustomSprite, { spriteFrame: schools })],
    }),
    badge('_new', '新', { font: 20, at: [26 - WIDTH / 2, HEIGHT / 2 - 14] }),
  ]),
]);

const row = (name: string, y: number): NodeSpec => rows(name, { row: card, gap: 26, size: [1280, HEIGHT], at: [0, y] });

/** The page of a full draw. */
export const tenCards = (panel: ComponentSpec): NodeSpec =>
  group('root', { size: [1280, 720], extra: [fill, panel, use(TouchBlocker)] }, [
    night,
    glow('light', 0x8a6fd0, { size: [1700, 1100] }),
    turningRays(2200, { opacity: 60 }, 40),
    ...land,
    row('_row1', 152),
    row('_row2', -122),
    text('_tip', '点 击 继 续', {
      font: 24,
      outlined: true,
      opacity: 0,
      active: false,
      extra: [atEdge({ bottom: 24 })],
    }),
    group('_btClose', { size: [1280, 720], extra: [fill, use(Button, { pressedScale: 1 }), use(WayOut)] }),
  ]);
