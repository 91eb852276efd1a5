import { Button, type ConcreteComponentClass, Label, type NodeSpec, ref, ToggleGroup, use } from '#engine';
import { box, group, icon } from '#src/ui/kit/basic';
import { greenButton, symbolButton } from '#src/ui/kit/buttons';
import { scrollGrid } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { CustomList } from '#src/ui/widgets/CustomList';
import type { ChoicePopup } from './ChoicePopup';
import { PLATE, plantToChoose } from './plantToChoose';

/** Those that can't be taken are covered. */
const award = {
  ...plantToChoose,
  children: [
    ...(plantToChoose.children ?? []),
    box('_grayImg', { fill: color.dim, fillAlpha: 0.5, radius: 16 }, { size: PLATE, at: [0, 18] }, [
      icon('lock', 'resComm/textures/symbol/lock', { size: [44, 44] }),
    ]),
    group('_btItem$', { size: PLATE, at: [0, 18], extra: [use(Button, { pressedScale: 1 })] }),
    // Also beside a lock: what it can do is read before anything is chosen.
    symbolButton('_btAwardItem#info', 'resComm/textures/symbol/info', 'blue', { size: [40, 40], at: [-46, 60] }),
  ],
};

const yes = greenButton('_btConfirm$', '确定', { size: [226, 72], at: [0, -225] });

/** The window of a `ChoicePopup`; `more` stands between the list and the button, `field` is the list's height and place. */
export function choiceWindow<D, T>(
  title: string,
  Panel: ConcreteComponentClass<ChoicePopup<D, T>>,
  more: readonly NodeSpec[] = [],
  confirm = yes,
  [height, y]: readonly [height: number, y: number] = [380, 16],
): NodeSpec {
  const panel = use(Panel, {
    titleName: ref('title', Label),
    list: ref('plants/view/content', CustomList),
  });
  return popup(title, { size: [800, 560], panel }, [
    box('field', boxes.field, { size: [736, height + 16], at: [0, y] }),
    scrollGrid('plants', {
      size: [716, height],
      at: [0, y],
      columns: 5,
      gap: 12,
      margin: 10,
      row: award,
      also: [use(ToggleGroup)],
    }),
    ...more,
    confirm,
  ]);
}
