import { use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { plainButton } from '#src/ui/kit/buttons';
import { color } from '#src/ui/kit/look';
import { passPage, seasonPass } from '../../seasons/pass/passPage';
import { PVPGatePass } from './PVPGatePass';

const { card, points } = seasonPass;

export default passPage(use(PVPGatePass), {
  ...seasonPass,
  card: [...card, text('talents', '开通后天赋可四选一', { font: 19, color: color.softInk, at: [0, -96] })],
  points: [...points, plainButton('_btAddLevel$', '购买等级', { size: [126, 42], font: 20, at: [192, 0] })],
});
