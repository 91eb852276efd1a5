import { use } from '#engine';
import { letter } from '../../rooms/letters/letter';
import { PvpSoloInviteBook } from './PvpSoloInviteBook';

export default letter(use(PvpSoloInviteBook), '暴风竞技场', '带上你的阵容和科技，与对手一对一较量。');
