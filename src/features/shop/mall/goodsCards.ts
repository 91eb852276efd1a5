import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, Button, Layout, type NodeSpec, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { buttonShade, buttonStyles, color, rarityColor, textSize } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { CustomList } from '#src/ui/widgets/CustomList';
import { GoodsCard } from './GoodsCard';
import { ownPlant } from './ownPlant';

const rarities = [0, 1, 2, 3];

const grounds = rarities.map(
  (rarity): BoxStyle => ({
    fill: [0xfffdf2, 0xffeec2],
    radius: 24,
    edge: { color: rarityColor(rarity), width: 6 },
    shadow: { color: color.dim, alpha: 0.22, y: -8, blur: 0 },
  }),
);
const plates = (['green', 'blue', 'purple', 'orange'] as const).map((tone): BoxStyle => {
  const purple = { fill: [0xc79bf2, 0x8e52d6], lip: { color: 0x6a37a8, height: 5 } } as const;
  const style = tone === 'purple' ? { ...buttonStyles.blue, ...purple } : buttonStyles[tone];
  return { ...style, radius: 15, edge: { color: 0xfff2c9, width: 4 } };
});

const CELL = 72;

const reward = group('_reward', { scale: CELL / 120 }, [rewardItemNew]);
/** Nodes of a cell whose reward the player chooses. */
const choice: readonly NodeSpec[] = [
  box('_plus', { ...buttonStyles.plain, radius: 14 }, { size: [CELL - 6, CELL - 6], active: false }, [
    icon('icon', 'resComm/textures/symbol/plus', { size: [30, 30], at: [0, 8] }),
    text('label', '自选', { font: 17, at: [0, -19] }),
  ]),
  badge('_kind', '', { size: [66, 27], at: [0, 30], active: false }),
  group('_btChoose$', { size: [CELL, CELL], active: false, extra: [use(Button)] }),
];

export const cells = (y: number, canChoose = false): NodeSpec =>
  group('_cells', { at: [0, y], extra: [use(CustomList), use(Layout, { spacingX: 5, align: 'center' })] }, [
    group('cell', { size: [CELL, CELL], extra: [use(BaseClass)] }, [reward, ...(canChoose ? choice : [])]),
  ]);

const stamp = (y: number): NodeSpec =>
  box(
    '_stamp',
    { fill: color.cream, fillAlpha: 0.94, radius: 14, edge: { color: color.red, width: 5 } },
    { size: [168, 60], at: [0, y], angle: 9, active: false },
    [text('label', '已售罄', { font: 34, color: color.red })],
  );

const nameplate = (size: readonly [number, number], y: number, font: number): NodeSpec =>
  plate('_plate', plates, { size, at: [0, y] }, [
    text('label', '', { font, box: [size[0] - 24, size[1] - 8], edge: buttonShade.plain }),
  ]);

interface CardLook {
  /** The picture's y, and the length of its side. */
  y: number;
  side: number;
  canChoose?: boolean;
  /** A tap anywhere on the card does what the price button does. */
  isTouchable?: boolean;
}

type Pair = readonly [number, number];

/** The picture, on a button that fills the card. What lies above it and takes touches keeps them. */
const touchablePicture = (card: Pair, side: number, at: Pair): NodeSpec =>
  group('_btBuy#card$', { size: card, extra: [use(Button)] }, [icon('_picture', '', { size: [side, side], at })]);

const CARD = [256, 352] as const;
const SMALL_CARD = [236, 178] as const;

const picture = ({ isTouchable, side, y }: CardLook): NodeSpec =>
  isTouchable ? touchablePicture(CARD, side, [0, y]) : icon('_picture', '', { size: [side, side], at: [0, y] });

const card = (look: CardLook): NodeSpec => {
  const { canChoose, side, y } = look;
  return plate('goods', grounds, { size: CARD, extra: [use(GoodsCard)] }, [
    group('_rays', { at: [0, Math.max(40, y - 6)] }, [turningRays(226, { opacity: 150 })]),
    picture(look),
    text('_count', '', { font: 28, outlined: true, align: 'right', at: [side / 2 + 24, y - side / 2 + 14] }),
    stamp(y),
    cells(-16, canChoose),
    text('_note', '', { font: 18, color: color.softInk, box: [226, 28], at: [0, -74] }),
    ...ownPlant([150, 24], [12, -66]),
    priceButton('_btBuy$', { size: [204, 60], font: 28, at: [0, -126] }),
    nameplate([190, 48], 174, textSize.normal),
    badge('_sign', 'New!', { at: [100, 146], size: [66, 30], font: textSize.tiny }),
  ]);
};

/** A card for goods that shows what they bring. */
export const packCard = card({ side: 112, y: 84 });
/** Goods of which the player chooses a part. */
export const choiceCard = card({ side: 112, y: 84, canChoose: true });
/** As `choiceCard`, for goods that a tap anywhere on the card buys. */
export const dayCard = card({ side: 112, y: 84, canChoose: true, isTouchable: true });
/** A plant or an item, in its full size. */
export const goodsCard = card({ side: 164, y: 50, isTouchable: true });

/** Goods of a single thing. Two lines of them fit on the stall. */
export const smallCard: NodeSpec = plate('goods', grounds, { size: SMALL_CARD, extra: [use(GoodsCard)] }, [
  group('_rays', { at: [-52, 17] }, [turningRays(110, { opacity: 150 })]),
  touchablePicture(SMALL_CARD, 76, [-52, 17]),
  icon('_school', '', { size: [32, 32], at: [92, 42] }),
  text('_count', '', { font: 26, outlined: true, box: [110, 34], at: [50, 26] }),
  stamp(20),
  cells(0),
  text('_note', '', { font: 17, color: color.softInk, box: [110, 26], at: [50, -6] }),
  ...ownPlant([90, 20], [50, -6], 50),
  priceButton('_btBuy$', { size: [196, 44], font: 24, at: [0, -48] }),
  nameplate([176, 38], 84, textSize.small),
  badge('_sign', '双倍', { at: [90, 62], size: [60, 28], font: textSize.tiny }),
]);
