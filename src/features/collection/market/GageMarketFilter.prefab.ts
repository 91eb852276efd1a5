import { Button, type NodeSpec, use } from '#engine';
import { group, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, tabs } from '#src/ui/kit/buttons';
import { editField, field } from '#src/ui/kit/fields';
import { list, row } from '#src/ui/kit/lists';
import { popup } from '#src/ui/kit/windows';
import { ALL, type FilterGroup, filterGroups } from './filters';
import { GageMarketFilter } from './GageMarketFilter';

/** Widths of all choices of a row together, and of a single one at most. */
const ROW = 740;
const WIDEST = 116;
const GAP = 6;

const filterRow = ({ caption, choices, type }: FilterGroup, i: number): NodeSpec => {
  const words = [ALL, ...choices.map(([word]) => word)];
  const width = Math.min(WIDEST, ROW / words.length - GAP);
  return group(`row${type}`, { at: [-380, 130 - i * 74] }, [
    text('caption', caption, { font: 24, align: 'left', at: [-30, 0] }),
    tabs(`_group${type}`, Object.fromEntries(words.map((word, at) => [`choice${at}`, word])), {
      size: [width, 50],
      gap: GAP,
      font: 20,
      at: [56 + ((width + GAP) * words.length) / 2, 0],
    }),
  ]);
};

const name = row({ size: [320, 46], extra: [use(Button)] }, [text('_name', '', { font: 21, box: [300, 40] })]);

export default popup('筛选', { size: [900, 600], panel: use(GageMarketFilter) }, [
  editField('_search', { placeholder: '搜索精灵', size: [360, 54], at: [0, 212] }),
  ...filterGroups.map(filterRow),
  greenButton('_btConfirm$', '确定', { size: [210, 68], at: [130, -226] }),
  blueButton('_btClear$', '清除筛选', { size: [210, 68], at: [-130, -226] }),
  field('_suggestions', { size: [360, 220], at: [0, 70], active: false }, [
    list('_names', { row: { ...name, name: '_btName$' }, size: [340, 204], gap: 6 }),
  ]),
]);
