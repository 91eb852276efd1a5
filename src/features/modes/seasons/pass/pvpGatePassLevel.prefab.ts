import { use } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { text } from '#src/ui/kit/basic';
import { row, rows } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { PVPGatePassLevel } from './PVPGatePassLevel';

const goods = row({ size: [250, 320] }, [
  awardItem('_item', { at: [0, 60] }),
  text('_limit', '', { font: 19, color: color.softInk, box: [236, 28], at: [0, -52] }),
  priceButton('_btPay$', { at: [0, -108] }),
]);

export default popup('购买通行证点数', { size: [640, 470], panel: use(PVPGatePassLevel) }, [
  rows('_goods', { row: goods, gap: 30, at: [0, -14] }),
]);
