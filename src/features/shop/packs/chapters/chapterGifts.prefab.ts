import { Button, use } from '#engine';
import { fill, group, text } from '#src/ui/kit/basic';
import { popup } from '#src/ui/kit/windows';
import { chapterBoard } from './board';
import { ChapterGifts } from './ChapterGifts';

/** A tap beside the window closes it, too. */
const outside = group('_btOut', { size: [1280, 720], extra: [fill, use(Button, { pressedScale: 1 })] });

export default popup('奖杯礼包', { size: [560, 470], panel: use(ChapterGifts), behind: [outside] }, [
  text('hint', '奖杯更高，礼包更多！每个只能买一次', { font: 22, box: [480, 30], at: [0, 174] }),
  chapterBoard('_board', { at: [0, -26] }),
]);
