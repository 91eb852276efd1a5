import { ToggleGroup, use } from '#engine';
import { box, text } from '#src/ui/kit/basic';
import { greenButton, tabs } from '#src/ui/kit/buttons';
import { scrollGrid } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { plantToChoose } from '#src/ui/popups/CommonChosePlantPopup/plantToChoose';
import { AdvChooseCardPopup } from './AdvChooseCardPopup';

const schools = { guo: '果系', flower: '花系', ke: '壳系', cai: '菜系', other: '无派系' };

export default popup('选择精灵', { size: [800, 600], panel: use(AdvChooseCardPopup) }, [
  tabs('_toggleContainer', schools, { size: [130, 46], font: textSize.small, at: [0, 222] }),
  box('field', boxes.field, { size: [736, 370], at: [0, 4] }),
  scrollGrid('_plants', {
    size: [716, 354],
    at: [0, 4],
    columns: 5,
    gap: 12,
    margin: 10,
    row: plantToChoose,
    also: [use(ToggleGroup, { allowNone: true })],
  }),
  text('_labType', '', { font: textSize.small, color: color.softInk, align: 'left', at: [-350, -228] }),
  greenButton('_btConfirm$', '确 定', { size: [226, 72], at: [0, -238] }),
]);
