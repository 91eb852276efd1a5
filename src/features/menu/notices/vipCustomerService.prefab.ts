import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { codeFrame } from './codeFrame';
import { VipCustomerService } from './VipCustomerService';

export default popup('专属客服', { size: [520, 520], panel: use(VipCustomerService), close: 'silent' }, [
  codeFrame('_QRCode', { at: [0, 20] }),
  icon('crown', 'resMainUI/textures/button/btnVip', { size: [60, 60], at: [-190, 190] }),
  text('how', '扫码添加您的专属客服', { font: textSize.small, color: color.softInk, at: [0, -190] }),
]);
