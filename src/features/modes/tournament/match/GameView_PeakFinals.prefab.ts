import { duelView } from '#src/battle/prepare/duel/duelView';
import { GamePlay_PeakFinals } from './GamePlay_PeakFinals';

export default duelView(GamePlay_PeakFinals);
