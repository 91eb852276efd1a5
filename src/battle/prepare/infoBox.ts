import { type BoxStyle, Layout, type NodeSpec, use } from '#engine';
import { atEdge, group, icon, type Place, richText, text } from '#src/ui/kit/basic';
import { plate, priceTag, tierBadge } from '#src/ui/kit/cards';
import { scrollArea } from '#src/ui/kit/lists';
import { boxes, rarityColor } from '#src/ui/kit/look';

const WIDTH = 228;
const MARGIN = 13;
const INNER = WIDTH - 2 * MARGIN;

/** The position of an explanation: beside the board, where it covers nothing that the player may want to touch. */
export const besideBoard = atEdge({ left: 12, top: 78 });

/** The background of texts that explain something. */
export const paper = (rarity: number): BoxStyle => ({
  ...boxes.window,
  radius: 18,
  edge: { color: rarityColor(rarity), width: 5 },
  inner: undefined,
});

/** A text as wide as a box of this width allows. */
export const paragraph = (name: string, font: number, width = WIDTH): NodeSpec =>
  richText(name, '', { font, width: width - 2 * MARGIN, lineHeight: font * 1.28, at: [MARGIN - width / 2, 0] });

const scrolled = (name: string, font: number): NodeSpec =>
  scrollArea(name, { size: [INNER, 0], scaled: true }, [paragraph('text', font)]);

const column = use(Layout, {
  kind: 'column',
  fit: true,
  scaled: true,
  spacingY: 7,
  padding: { top: 12, bottom: 14 },
});

/** Tells about a plant, a food or a can; `tellFacts` writes on it. It grows downwards. */
export const infoBox = (name: string, { extra = [], ...place }: Place = {}): NodeSpec =>
  plate(
    name,
    // By rarity; foods have none.
    [0, 1, 2, 3].map(paper),
    { size: [WIDTH, 0], anchor: [0.5, 1], active: false, ...place, extra: [column, ...extra] },
    [
      group('topNode', { size: [INNER, 32] }, [
        text('name', '', { font: 23, align: 'left', box: [INNER - 74, 30], at: [-INNER / 2, 0] }),
        group('star', { at: [INNER / 2 - 52, 0] }, [
          icon('icon', 'resComm/textures/symbol/starFull', { size: [30, 30] }),
          text('num', '', { font: 17, outlined: true, at: [0, -1] }),
        ]),
        tierBadge('lvType', 1, { side: 30, at: [INNER / 2 - 15, 0] }),
      ]),
      // For what the shop sells besides plants.
      group('item', { size: [INNER, 60], active: false }, [
        icon('picture', '', { size: [58, 58], at: [30 - INNER / 2, 0] }),
        priceTag('price', '', { at: [INNER / 2 - 33, 0] }),
      ]),
      scrolled('skill', 27),
      // The name's brackets are half empty, so it may reach to the edge.
      text('talentName', '', { font: 18, align: 'left', box: [WIDTH - 6, 26], at: [-INNER / 2 - 9, 0] }),
      scrolled('talent', 24),
    ],
  );
