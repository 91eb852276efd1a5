import { type NodeSpec, use } from '#engine';
import { box, group, type Place, richText, text } from '#src/ui/kit/basic';
import { greenButton, redPoint, symbolButton, yellowButton } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { RunePage } from './RunePage';
import { runeCell } from './runeCell';

const WIDTH = 592;
const CELL = 90;

/** The slots, numbered from 1. Each takes runes up to its own rarity. */
const slots = ['蓝色', '紫色', '橙色'].map((limit, i) =>
  group(`slot${i + 1}`, { at: [14 + (i - 1) * 142, 176] }, [
    runeCell(`_btSlot#${i + 1}$`, 104),
    redPoint({ at: [46, 46], active: false }),
    text('limit', `${limit}及以下`, { font: textSize.tiny, color: color.softInk, at: [0, -66] }),
  ]),
);

const upgrade = greenButton('_btUpgrade$', '升级', { size: [118, 50], font: 23, at: [226, -28] });

const facts = box('_facts', boxes.field, { size: [WIDTH, 132], at: [0, 24] }, [
  text('_name', '', { font: 23, align: 'left', at: [-282, 44] }),
  text('_strength', '', { font: textSize.small, color: color.green, align: 'left', at: [-282, 14] }),
  richText('_words', '', { font: textSize.tiny, width: 430, lineHeight: 22, anchor: [0, 1], at: [-282, -4] }),
  yellowButton('_btWear$', '', { size: [118, 50], font: 23, at: [226, 30] }),
  { ...upgrade, children: [...upgrade.children!, redPoint({ at: [56, 22], active: false })] },
]);

/** The nodes of a `RunePage`. */
export const runePage = (name: string, place: Place = {}): NodeSpec =>
  group(name, { size: [WIDTH, 470], ...place, extra: [use(RunePage), ...(place.extra ?? [])] }, [
    ...slots,
    facts,
    list('_runes', { row: runeCell('_btRune$', CELL), size: [WIDTH, 194], columns: 6, gap: 8, at: [0, -148] }),
    text('_note', '', { font: 22, color: color.faintInk, at: [0, -140] }),
    symbolButton('_btRuneRule$', 'resComm/textures/symbol/question', 'blue', { size: [44, 42], at: [274, 212] }),
    yellowButton('_btBreak$', '分解', { size: [100, 44], font: 21, at: [-246, 212] }),
  ]);
