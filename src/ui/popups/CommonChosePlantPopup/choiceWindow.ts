import {
  Button,
  type ComponentSpec,
  type ConcreteComponentClass,
  Label,
  type NodeSpec,
  ref,
  ToggleGroup,
  use,
} from '#engine';
import { atEdge, box, group, icon } from '#src/ui/kit/basic';
import { greenButton, symbolButton } from '#src/ui/kit/buttons';
import { scrollGrid } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { CustomList } from '#src/ui/widgets/CustomList';
import type { ChoicePopup } from './ChoicePopup';
import { PLATE, plantToChoose } from './plantToChoose';

/** A cell of the list. `_grayImg` and `_btItem` cover a choice that can't be taken. */
const award = {
  ...plantToChoose,
  children: [
    ...(plantToChoose.children ?? []),
    box('_grayImg', { fill: color.dim, fillAlpha: 0.5, radius: 16 }, { size: PLATE, at: [0, 18] }, [
      icon('lock', 'resComm/textures/symbol/lock', { size: [44, 44] }),
    ]),
    group('_btItem$', { size: plantToChoose.size, extra: [use(Button, { pressedScale: 1 })] }),
    // Also on a locked choice: players may read what a plant can do before they choose.
    badge('_limitedPlant', '限定', { at: [-34, -30], active: false }),
    symbolButton('_btAwardItem#info', 'resComm/textures/symbol/info', 'blue', { size: [40, 40], at: [-46, 60] }),
  ],
};

const SIZE = [800, 560] as const;
const yes = greenButton('_btConfirm$', '确定', { size: [226, 72], at: [0, -225] });

/**
 * The window of a `ChoicePopup`, which gets lower if there are few choices. `more` are pieces above or below the list;
 * `height` and `y` are the list's own.
 */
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
  const isAbove = ({ at = [0, 0] }: NodeSpec): boolean => at[1] > y;
  /** Keeps a piece's distance from the window's upper and lower edge, so that it gets lower with the window. */
  const stretched = (air: number): ComponentSpec =>
    atEdge({ top: SIZE[1] / 2 - y - height / 2 - air, bottom: SIZE[1] / 2 + y - height / 2 - air });
  return popup(title, { size: SIZE, panel }, [
    box('field', boxes.field, { size: [736, height + 16], at: [0, y], extra: [stretched(8)] }),
    scrollGrid('plants', {
      size: [716, height],
      at: [0, y],
      columns: 5,
      gap: 12,
      margin: 10,
      row: award,
      also: [use(ToggleGroup)],
      extra: [stretched(0)],
    }),
    badge('_limited', '限定', { font: 24, at: [-352, 0], extra: [atEdge({ top: 18 })], active: false }),
    group('above', { size: SIZE, extra: [atEdge({ top: 0 })] }, more.filter(isAbove)),
    group('below', { size: SIZE, extra: [atEdge({ bottom: 0 })] }, [...more.filter((spec) => !isAbove(spec)), confirm]),
  ]);
}
