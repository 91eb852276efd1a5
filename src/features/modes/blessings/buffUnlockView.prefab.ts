import { use } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { counter, progress } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { BuffUnlockView } from './BuffUnlockView';
import { blessingCard, CARD_SIZE } from './blessingCard';

const STEP = 232;

const lock = [
  box('shade', { fill: color.dim, fillAlpha: 0.3, radius: 16 }, { size: CARD_SIZE }),
  icon('lock', 'resComm/textures/symbol/lock', { size: [62, 62], at: [-74, 116] }),
];

const blessing = row({ size: [STEP, 450], bare: true }, [
  progress('_way', { size: [STEP, 18], at: [STEP / 2, -196], tone: 'green' }),
  progress('_end', { size: [STEP / 2, 18], at: [STEP / 4, -196], tone: 'green' }),
  counter('_level', 'resComm/textures/currency/cup', { size: [118, 40], at: [8, -196] }),
  blessingCard('_card', { at: [0, 76], scale: 0.9 }, lock),
  greenButton('_btUnlock$', '1000', { size: [160, 54], at: [0, -110], font: 26, icon: 'resComm/textures/currency/JB' }),
  text('_own', '已解锁', { font: 24, color: color.green, at: [0, -110] }),
]);

export default popup('船长祝福', { size: [1180, 560], panel: use(BuffUnlockView) }, [
  list('_list', { row: blessing, size: [1124, 450], at: [0, -18], horizontal: true, gap: 0 }),
]);
