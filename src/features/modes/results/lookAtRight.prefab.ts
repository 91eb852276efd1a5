import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { popup } from '#src/ui/kit/windows';
import { LookAtRight } from './LookAtRight';
import { payButtons } from './offerParts';

export default popup('侦查对手', { size: [620, 420], panel: use(LookAtRight) }, [
  icon('_lookIcon', 'resIconPic/award_item/itemaward72', { size: [130, 130], at: [0, 74] }),
  text('tip', '先看清下一位对手的阵容，再布置自己的队伍', { font: 23, at: [0, -36] }),
  ...payButtons(-124, '看视频侦查'),
]);
