import { type NodeSpec, ref, Toggle, ToggleGroup, use } from '#engine';
import { teamType } from '#src/ui/kit/badges';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { rows } from '#src/ui/kit/lists';
import { boxes, buttonShade, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { TestSet } from './TestSet';

const WIDTH = 130;

/** Toggles side by side, one of which is chosen. */
const choice = (name: string, y: number, captions: readonly string[], more: readonly NodeSpec[] = []): NodeSpec =>
  group(
    name,
    { at: [-250, y], extra: [use(ToggleGroup)] },
    captions.map((caption, i) =>
      group(
        `${i}`,
        { size: [WIDTH, 50], at: [i * (WIDTH + 10), 0], extra: [use(Toggle, { mark: ref('on'), plain: ref('off') })] },
        [
          box('off', boxes.tab, { size: [WIDTH, 50] }, [text('label', caption, { font: 21, box: [WIDTH - 16, 32] })]),
          box('on', boxes.tabOn, { size: [WIDTH, 50] }, [
            text('label', caption, { font: 21, box: [WIDTH - 16, 32], edge: buttonShade.yellow }),
          ]),
          ...more,
        ],
      ),
    ),
  );

const title = (caption: string, y: number, name = 'caption'): NodeSpec =>
  text(name, caption, { font: 23, align: 'left', at: [-392, y] });

const lock: NodeSpec = box(
  'mute',
  { fill: color.dim, fillAlpha: 0.5, radius: 16 },
  { size: [WIDTH, 50], active: false },
  [icon('lock', 'resComm/textures/symbol/lock', { size: [28, 28], at: [WIDTH / 2 - 18, 0] })],
);

export default popup('自定义设置', { size: [900, 600], panel: use(TestSet) }, [
  title('流派', 208),
  rows('_teams', { row: teamType('row'), columns: 4, gap: 10, at: [2, 240], anchor: [0.5, 1] }),
  title('队伍', 8, '_setsTitle'),
  choice('_sets', 8, ['', '', '']),
  title('星级', -66),
  choice('_stars', -66, ['无', '5星', '10星', '15星'], [lock]),
  title('难度', -140),
  choice('_levels', -140, ['简单', '普通', '困难', '噩梦', '地狱']),
  calling(greenButton('btnOk$', '确认', { at: [0, -228] }), TestSet, 'onOk'),
]);
