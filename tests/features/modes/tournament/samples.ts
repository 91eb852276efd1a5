import { TPeakBattlePlaybackType } from '#src/features/modes/tournament/fights';
import { PlaybackPrepareData } from '#src/network/proto/messages';

const row = JSON.stringify([{ id: 1, star: 4 }, null, { id: 3 }]);

/** What the panels of the tournament are opened with. */
export const tournamentNeeds = {
  peakFinalsResult: { isWon: true },
  peakBattlePlaybackFight: {
    state: TPeakBattlePlaybackType.watchBattlePrepare,
    prepareData: new PlaybackPrepareData({
      id: 1,
      round: 2,
      leftHp: 10,
      rightHp: 4,
      stopTime: 60_000,
      leftPrepare: true,
      leftBattleLineup: row,
      rightBattleLineup: row,
    }),
  },
};
