import { type ComponentSpec, type NodeSpec, ref, Toggle, ToggleGroup, use } from '#engine';
import { atEdge, box, group, text } from '#src/ui/kit/basic';
import { greenButton, redPoint } from '#src/ui/kit/buttons';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, textSize } from '#src/ui/kit/look';
import { page } from '#src/ui/kit/windows';
import { CustomTouch } from '#src/ui/widgets/CustomTouch';
import { schoolCounts } from './schoolCounts';
import { SPIRIT, spiritCell } from './spiritCell';
import { TeamEditorEdit } from './TeamEditorEdit';

const calls = (handler: string) => ({ target: ref('/'), component: TeamEditorEdit.className, handler });
/** The panel is the root; a tap moves the spirit, a long press tells about it. */
const touched: ComponentSpec = use(CustomTouch, {
  normalCallback: calls('onBtCard'),
  longTimeCallback: calls('onBtTouchLong'),
});
const spirit = spiritCell('spirit', { extra: [touched] });

const TAB = [120, 60] as const;
const tab = (tier: number): NodeSpec =>
  group(
    `${tier}$`,
    {
      size: TAB,
      at: [(tier - 3.5) * 130, 0],
      extra: [use(Toggle, { mark: ref('on'), plain: ref('off'), checked: tier === 1 })],
    },
    [
      box('off', boxes.tab, { size: TAB }),
      box('on', boxes.tabOn, { size: TAB }),
      text('tier', `${tier}阶`, { font: 26, at: [-24, 0] }),
      text('count', '', { font: textSize.small, at: [30, 0] }),
      redPoint({ at: [54, 24], active: false }),
    ],
  );

export default page('编辑队伍', { panel: use(TeamEditorEdit) }, [
  group('_ranks', { at: [0, 250], extra: [use(ToggleGroup), atEdge({ top: 80 })] }, [1, 2, 3, 4, 5, 6].map(tab)),
  box('team', boxes.window, { size: [960, 120], at: [-100, 150] }, [
    text('_teamName', '', { font: textSize.normal, box: [150, 40], at: [-410, 0] }),
    rows('_slots', { row: spirit, gap: 9, align: 'start', size: [720, SPIRIT], at: [50, 0] }),
  ]),
  box('pool', boxes.window, { size: [960, 376], at: [-100, -124] }, [
    list('_pool', {
      row: row({ size: [890, SPIRIT + 6], bare: true }, [
        rows('_line', { row: spirit, gap: 12, align: 'start', size: [890, SPIRIT] }),
      ]),
      size: [900, 320],
      at: [0, 4],
    }),
  ]),
  group('right', { size: [200, 400], at: [545, -60], extra: [atEdge({ right: 18 })] }, [
    box('counts', boxes.window, { size: [206, 150], at: [0, 160] }, [schoolCounts('_schools', { at: [0, 44] })]),
    greenButton('_btSave$', '保存修改', { size: [176, 70], at: [0, -60], font: 26 }),
    text('note', '*注：长按可查看精灵详情', { font: 17, box: [200, 24], at: [0, -120], outlined: true }),
  ]),
]);
