import { RankType } from '#src/network/messages/RankType';
import { boardPage } from '../rankedWeek/boardPage';

export default boardPage(RankType.LD_WINNUM, { rewards: false });
