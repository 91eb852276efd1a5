import { use } from '#engine';
import { LookAtRight } from '#src/features/modes/results/LookAtRight';
import { payButtons } from '#src/features/modes/results/offerParts';
import { icon, text } from '#src/ui/kit/basic';
import { popup } from '#src/ui/kit/windows';

export default popup('侦查对手', { size: [620, 420], panel: use(LookAtRight) }, [
  icon('_lookIcon', 'resIconPic/award_item/itemaward72', { size: [130, 130], at: [0, 74] }),
  text('tip', '先看清下一位对手的阵容，再布置自己的队伍', { font: 23, at: [0, -36] }),
  ...payButtons(-124, '看视频侦查'),
]);
