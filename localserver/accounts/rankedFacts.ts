import { type I_UserServerData, serverBattleState } from '#src/player/record/ServerRecord';
import type { Call } from '../requests/Call';
import { hasPassReward } from '../standings/passes';
import { standingOf } from '../standings/Standing';
import { openSteps } from '../standings/steps';
import { ownEmojis, ownTalents } from './talents';

/** What the record tells of the ranked rooms. It follows from the rest, so it isn't kept. */
export const rankedFacts = (call: Call): Partial<I_UserServerData> => ({
  battleState: call.store.rooms.roomOf(call.player!) ? serverBattleState.pvp : serverBattleState.none,
  pvpGamePassRewardsNotReceived: hasPassReward(call.account, 'rooms'),
  pvpScoreGetList: openSteps('rooms', standingOf(call, 'rooms')),
  emojiSet: ownEmojis(call.account).map(String),
  pvpTalentIds: ownTalents(call.account).map(String),
});
