import { use } from '#engine';
import { PeakBattleRank } from './PeakBattleRank';
import { rankWindow } from './rankWindow';

export default rankWindow('巅峰排行', use(PeakBattleRank));
