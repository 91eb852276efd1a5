import { use } from '#engine';
import { letter } from './letter';
import { PvpInviteBook } from './PvpInviteBook';

export default letter(use(PvpInviteBook), '战旗竞技场', '六名玩家同台对战，赢得积分，登上更高的段位。');
