import { type NodeSpec, use } from '#engine';
import { box, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { Game1v1TalentUpLevel } from './Game1v1TalentUpLevel';
import { levelNodes } from './levelNodes';

/** The button that unlocks a level, with the price. */
const unlock = (level: number): NodeSpec => {
  const button = greenButton(`_btUnlock#${level}$`, '0', { size: [160, 62], font: 26, at: [272, 0] });
  return { ...button, children: [...button.children!, icon('icon', '', { size: [36, 36], at: [-50, 1] })] };
};

const row = (level: number): NodeSpec =>
  box(`_level${level}`, boxes.row, { size: [740, 142], at: [0, 290 - level * 152] }, [
    ...levelNodes(104, -298, 0),
    text('name', '', { font: 25, align: 'left', at: [-230, 44] }),
    richText('text', '', { font: 19, width: 400, lineHeight: 26, at: [-230, -16] }),
    badge('done', '已解锁', { font: 22, color: color.green, at: [272, 0], active: false }),
    text('tip', '', { font: 20, color: color.softInk, at: [272, 0], box: [174, 60] }),
    unlock(level),
  ]);

export default popup('科技等级', { size: [800, 520], panel: use(Game1v1TalentUpLevel) }, [1, 2, 3].map(row));
