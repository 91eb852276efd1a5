import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { AgainTenAward } from './AgainTenAward';

export default popup('再来十抽', { size: [520, 440], panel: use(AgainTenAward) }, [
  turningRays(300, { at: [0, 50], opacity: 190 }),
  icon('ticket', 'resIconPic/award_item/itemaward30', { size: [170, 170], at: [0, 50] }),
  text('count', 'x1', { font: 30, outlined: true, at: [76, -20] }),
  priceButton('_btPay$', { size: [240, 72], at: [0, -130] }),
]);
