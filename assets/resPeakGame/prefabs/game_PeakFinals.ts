import { serverView } from '#src/battle/fight/serverView';
import { GameFighting_PeakFinals } from '#src/features/modes/tournament/match/GameFighting_PeakFinals';

export default serverView(GameFighting_PeakFinals);
