import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { row, rows } from '#src/ui/kit/lists';
import { textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { RechargeBuyGift } from './RechargeBuyGift';

const pack = row({ size: [186, 270] }, [
  icon('icon', 'resIconPic/award_item/itemaward25', { size: [110, 110], at: [0, 60] }),
  text('_count', '', { font: textSize.normal, box: [176, 34], at: [0, -26] }),
  priceButton('_btBuy$', { size: [160, 60], at: [0, -88] }),
]);

export default popup('抽奖券礼包', { size: [860, 390], panel: use(RechargeBuyGift) }, [
  rows('_packs', { row: pack, gap: 16, at: [0, -10] }),
]);
