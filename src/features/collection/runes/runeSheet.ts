import { type NodeSpec, RichText } from '#engine';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { RuneRow } from '#src/tables/rows/runes';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { box, icon, richText, text } from '#src/ui/kit/basic';
import { cellStyle, plate, rarities } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { strengthOf, wordsOf } from './runeFacts';

/** A rune at level 1, as players get it, and what it is good for; `drawRune` fills the sheet. */
export const runeSheet: readonly NodeSpec[] = [
  plate('_frame', [0, ...rarities].map(cellStyle), { size: [112, 112], at: [-172, 76] }, [
    icon('_icon', '', { size: [78, 78] }),
  ]),
  text('_name', '', { font: 28, align: 'left', box: [310, 38], at: [-96, 106] }),
  text('_strength', '', { font: textSize.small, color: color.green, align: 'left', at: [-96, 70] }),
  text('_owned', '', { font: textSize.small, color: color.softInk, align: 'left', at: [-96, 40] }),
  box('told', boxes.field, { size: [456, 146], at: [0, -82] }, [
    richText('_words', '', { font: 22, width: 424, lineHeight: 30, anchor: [0, 1], at: [-212, 58] }),
  ]),
];

export function drawRune(panel: BaseClass, { id, name, quality }: RuneRow, words = wordsOf(id, 1)): void {
  const { att, hp } = strengthOf(id, 1);
  panel.$('_frame', BoxSwitch)!.index = quality;
  RuneMgr.INST.setRuneIcon(id, panel.$('_icon'));
  setText(panel.$('_name'), name);
  const gains = [att > 0 && `攻击+${att}`, hp > 0 && `生命+${hp}`];
  setText(panel.$('_strength'), gains.filter(Boolean).join('  '));
  panel.$('_words', RichText)!.text = words;
  const count = RuneMgr.INST.owned.filter((own) => own.id === id).length;
  setText(panel.$('_owned'), `拥有 ${count}`);
}
