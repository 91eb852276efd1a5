import { Button, Label, type NodeSpec, ref, Toggle, ToggleGroup, use } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { box, group, icon } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { scrollGrid } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { CommonChosePlantPopup } from '#src/ui/popups/CommonChosePlantPopup/CommonChosePlantPopup';
import { CustomList } from '#src/ui/widgets/CustomList';

const panel = use(CommonChosePlantPopup, {
  titleName: ref('title', Label),
  list: ref('plants/view/content', CustomList),
});

const PLATE = [120, 120] as const;
const FRAME = { radius: 20, edge: { color: color.green, width: 7 } };

const award = awardItem('plant', { extra: [use(Toggle, { mark: ref('chosen'), pressedScale: 1 })] });
const plant: NodeSpec = {
  ...award,
  children: [
    ...(award.children ?? []),
    group('chosen', { size: PLATE, at: [0, 18], active: false }, [
      box('frame', FRAME, { size: [128, 128] }),
      box(
        'mark',
        { fill: color.green, radius: 18, edge: { color: color.white, width: 3 } },
        { size: [36, 36], at: [48, 48] },
        [icon('check', 'resComm/textures/symbol/check', { size: [24, 24] })],
      ),
    ]),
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
