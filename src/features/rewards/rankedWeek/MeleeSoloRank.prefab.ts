import { RankType } from '#src/network/messages/RankType';
import { boardPage } from './boardPage';

export default boardPage(RankType.SOLO);
