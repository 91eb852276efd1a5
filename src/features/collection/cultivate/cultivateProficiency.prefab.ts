import { Button, Layout, type NodeSpec, use } from '#engine';
import { rewardBubble } from '#src/ui/kit/awards';
import { box, group, icon, type Place, pictureAt, richText, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { row, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { CultivateProficiency } from './CultivateProficiency';

/** Pictures of a plant that grows with its proficiency. */
const stages = Array.from({ length: 5 }, (_, i) => pictureAt(`resComm/textures/symbol/growth${i}`, 46, 46));
const medal = (plate: string, name: string, side: number, place: Place): NodeSpec =>
  box(plate, { ...boxes.field, radius: side / 2 }, { ...place, size: [side, side] }, [
    icon(name, '', { size: [side - 14, side - 14], extra: [use(CustomSprite, { spriteFrame: stages })] }),
  ]);

const step = row({ size: [164, 296] }, [
  medal('_btStep$', '_step', 56, { at: [0, 104], extra: [use(Button)] }),
  progress('_bar', { size: [136, 24], at: [0, 54], tone: 'green', text: '' }),
  group('rewards', {
    size: [160, 90],
    at: [0, -18],
    extra: [use(Layout, { align: 'center', spacingX: 4, scaled: true })],
  }),
  greenButton('_btTake$', '领取', { size: [124, 52], font: textSize.normal, at: [0, -102] }),
  group('_taken', { at: [0, -102] }, [
    icon('icon', 'resComm/textures/symbol/check', { size: [34, 34], at: [-40, 0] }),
    text('label', '已领取', { font: textSize.small, color: color.softInk, at: [18, 0] }),
  ]),
]);

const rule = '<b>任意模式中，每胜利一回合，增加<color=#4fb32b>1</color>点熟练度（训练场不计入）</b>';

export default popup('熟练度', { size: [960, 500], panel: use(CultivateProficiency) }, [
  medal('plate', '_stage', 46, { at: [-130, 182] }),
  text('_points', '', { font: 26, align: 'left', at: [-96, 182] }),
  rows('_steps', { row: step, gap: 12, at: [0, 0] }),
  richText('rule', rule, { font: textSize.small, align: 'center', color: color.softInk, at: [0, -196] }),
  rewardBubble('_bubble'),
]);
