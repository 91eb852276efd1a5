import { Button, Label, ref, ToggleGroup, use } from '#engine';
import { box, group, icon } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { scrollGrid } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CommonChosePlantPopup } from './CommonChosePlantPopup';
import { PLATE, plantToChoose } from './plantToChoose';

const panel = use(CommonChosePlantPopup, {
  titleName: ref('title', Label),
  list: ref('plants/view/content', CustomList),
});

/** Those that can't be taken are covered. */
const plant = {
  ...plantToChoose,
  children: [
    ...(plantToChoose.children ?? []),
    box('_grayImg', { fill: color.dim, fillAlpha: 0.5, radius: 16 }, { size: PLATE, at: [0, 18] }, [
      icon('lock', 'resComm/textures/symbol/lock', { size: [44, 44] }),
    ]),
    group('_btItem$', { size: PLATE, at: [0, 18], extra: [use(Button, { pressedScale: 1 })] }),
  ],
};

export default popup('自选已有超稀有精灵', { size: [800, 560], panel }, [
  box('field', boxes.field, { size: [736, 396], at: [0, 16] }),
  scrollGrid('plants', {
    size: [716, 380],
    at: [0, 16],
    columns: 5,
    gap: 12,
    margin: 10,
    row: plant,
    also: [use(ToggleGroup)],
  }),
  greenButton('_btConfirm$', '确定', { size: [226, 72], at: [0, -225] }),
]);
