import { type Node, type NodeSpec, RichText } from '#engine';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { richStrCfgToColor, richStrCfgToNSkill } from '#src/framework/text/markers';
import type { BuffRow } from '#src/tables/rows/index';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { box, group, icon, type Place, richText, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { fitText, setText } from '#src/ui/kit/fill';
import { cardStyle, color, rarityColor } from '#src/ui/kit/look';

export const CARD_SIZE = [230, 316] as const;

const TEXT_WIDTH = 192;
const TEXT_HEIGHT = 84;
const styles = [cardStyle(1), cardStyle(3)];

/** What a blessing looks like wherever it is offered; `showBlessing` writes on it. */
export const blessingCard = (name: string, place: Place = {}, children: readonly NodeSpec[] = []): NodeSpec =>
  plate(name, styles, { ...place, size: CARD_SIZE }, [
    box('halo', { fill: [0xfff3c4, 0xffdf8a], radius: 66 }, { size: [132, 132], at: [0, 72] }),
    icon('icon', '', { size: [100, 100], at: [0, 72] }),
    text('name', '', { font: 27, box: [TEXT_WIDTH, 34], at: [0, -24] }),
    richText('info', '', { font: 20, align: 'center', width: TEXT_WIDTH, lineHeight: 27, at: [0, -94] }),
    group('rare', { at: [76, 132], angle: -12 }, [
      box('plate', { fill: rarityColor(3), radius: 14, edge: { color: color.white, width: 3 } }, { size: [66, 32] }),
      text('text', '稀有', { font: 19, color: color.white, at: [0, 1] }),
    ]),
    ...children,
  ]);

export function showBlessing(card: Node, { buffname, icon: picture, rare, skill, skillinfo }: BuffRow): void {
  const isRare = rare === 1;
  card.needComponent(BoxSwitch).index = isRare ? 1 : 0;
  card.need('rare').active = isRare;
  setText(card.need('name'), buffname);
  updateImg(card.need('icon'), picture);
  const told = richStrCfgToColor(skillinfo, '#', '#EE6D17', '#5a3b1a');
  const info = card.need('info').needComponent(RichText);
  info.text = skill ? richStrCfgToNSkill(told, String(skill).split('|'), 'n') : told;
  fitText(info, TEXT_HEIGHT);
}

export function updateImg(node: Node, picture: string): void {
  void loadIconSprite(node, `resIconPic/buffViewIcon/buff_${picture}`);
}
