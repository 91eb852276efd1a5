import { Button, ref, use } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { fill, group, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { scrollGrid } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { CustomList } from '#src/ui/widgets/CustomList';
import { MotaBookTc } from './MotaBookTc';

/** A tap beside the window closes it. */
const beside = group('_btClose#beside$', { size: [1280, 720], extra: [fill, use(Button, { pressedScale: 1 })] });

export default popup(
  '魔塔宝典',
  { size: [860, 560], panel: use(MotaBookTc, { list: ref('grid/view/content', CustomList) }), behind: [beside] },
  [
    text('hint', '本周每升一级，可领一份进阶奖励；爬塔时还有额外阳光', {
      font: 21,
      color: color.softInk,
      at: [0, 208],
    }),
    scrollGrid('grid', { row: awardItem('row'), size: [800, 330], columns: 6, gap: [2, 6], margin: 8, at: [0, 16] }),
    blueButton('_btJump$', '查看宝典', { size: [210, 70], at: [-130, -214] }),
    priceButton('_btPayBook$', { size: [236, 70], at: [124, -214] }),
  ],
);
