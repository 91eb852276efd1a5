import { use } from '#engine';
import { tierMark } from '#src/features/collection/cultivate/collectionCards';
import { plantTile } from '#src/features/collection/looks/plantTile';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { field } from '#src/ui/kit/fields';
import { boxes, buttonShade, buttonStyles, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { GageChoosePop } from './GageChoosePop';

const facts = (name: string, caption: string, y: number) =>
  group(name, { at: [128, y] }, [
    text('caption', caption, { font: 23, align: 'left', at: [-232, 68] }),
    field('field', { size: [470, 112], at: [0, -8] }, [
      richText(`_${name}`, '', { font: 22, width: 440, anchor: [0, 1], at: [-220, 46] }),
    ]),
  ]);

export default popup('', { size: [800, 560], panel: use(GageChoosePop) }, [
  box('titlePlate', boxes.title, { size: [222, 66], extra: [atEdge({ top: -28 })] }, [
    text('_title', '', { font: 30, edge: buttonShade.orange }),
  ]),
  plantTile('_card', { size: [200, 250], hasStrength: true, at: [-262, 74] }, [
    badge('_reserved', '已预约', { at: [0, -60], color: color.green, active: false }),
    tierMark('_rank', 40, { at: [0, -102] }),
  ]),
  text('_name', '', { font: 26, box: [220, 34], at: [-262, -76] }),
  text('_owner', '', { font: 20, color: color.softInk, box: [230, 28], at: [-262, -110] }),
  facts('skill', '精灵技能', 138),
  facts('talent', '精灵天赋', -16),
  greenButton('_btConfirm$', '租赁', {
    size: [230, 70],
    at: [30, -186],
    extra: [use(BoxSwitch, { styles: [buttonStyles.green, buttonStyles.gray] })],
  }),
  group('cost', { at: [190, -186] }, [
    icon('icon', 'resComm/textures/currency/Jewel', { size: [42, 42] }),
    text('_price', '', { font: 28, align: 'left', at: [28, 0] }),
  ]),
  text('_note', '', { font: 20, color: color.softInk, at: [30, -242] }),
]);
