import { use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { outside, popup } from '#src/ui/kit/windows';
import { chapterBoard } from './board';
import { ChapterGifts } from './ChapterGifts';

export default popup('奖杯礼包', { size: [560, 470], panel: use(ChapterGifts), behind: [outside] }, [
  text('hint', '奖杯更高，礼包更多！每个只能买一次', { font: 22, box: [480, 30], at: [0, 174] }),
  chapterBoard('_board', { at: [0, -26] }),
]);
