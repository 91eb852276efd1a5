import { serverView } from '#src/battle/fight/serverView';
import { finalsGround } from '#src/features/modes/tournament/grounds';
import { GameFighting_PeakFinals } from '#src/features/modes/tournament/match/GameFighting_PeakFinals';

export default serverView(GameFighting_PeakFinals, { ground: [finalsGround] });
