import { use } from '#engine';
import { box, icon, richText, text } from '#src/ui/kit/basic';
import { cellStyle, plate, rarities } from '#src/ui/kit/cards';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { RuneInfo } from './RuneInfo';

export default popup('符文', { size: [520, 380], panel: use(RuneInfo) }, [
  plate('_frame', [0, ...rarities].map(cellStyle), { size: [112, 112], at: [-172, 76] }, [
    icon('_icon', '', { size: [78, 78] }),
  ]),
  text('_name', '', { font: 28, align: 'left', box: [310, 38], at: [-96, 106] }),
  text('_strength', '', { font: textSize.small, color: color.green, align: 'left', at: [-96, 70] }),
  text('_owned', '', { font: textSize.small, color: color.softInk, align: 'left', at: [-96, 40] }),
  box('told', boxes.field, { size: [456, 146], at: [0, -82] }, [
    richText('_words', '', { font: 22, width: 424, lineHeight: 30, anchor: [0, 1], at: [-212, 58] }),
  ]),
]);
