import { type I_UserServerData, serverBattleState } from '#src/player/record/ServerRecord';
import type { Call } from '../requests/Call';
import { hasPassReward, passOf } from '../standings/passes';
import { standingOf } from '../standings/Standing';
import { openSteps } from '../standings/steps';
import type { Account } from './Account';
import { ownEmojis, ownTalents } from './talents';
import { hasTaskReward } from './tower';

const bookFacts = (account: Account): Partial<I_UserServerData> => ({
  meleeBookLevel: passOf(account, 'adventure').level,
  meleeBookMagicCrystal: passOf(account, 'adventure').points,
  meleeBookRewardsNotReceived: hasPassReward(account, 'adventure'),
});

function placeOf({ player, store }: Call): serverBattleState {
  if (store.rooms.roomOf(player, 'ranked')) return serverBattleState.pvp;
  if (store.rooms.roomOf(player, 'finals')) return serverBattleState.peakGame;
  return store.rooms.roomOf(player, 'arena') ? serverBattleState.battle1v1 : serverBattleState.none;
}

/** Fields of the client's record about rooms, seasons and passes. Worked out from other data, never stored. */
export const rankedFacts = (call: Call): Partial<I_UserServerData> => ({
  ...bookFacts(call.account),
  battleState: placeOf(call),
  pvpGamePassRewardsNotReceived: hasPassReward(call.account, 'rooms'),
  soloGamePassRewardsNotReceived: hasPassReward(call.account, 'arena'),
  towerPassRewardsNotReceived: hasPassReward(call.account, 'tower'),
  towerPassTaskRewardsNotReceived: hasTaskReward(call.account),
  pvpScoreGetList: openSteps('rooms', standingOf(call, 'rooms')),
  pvpSoloScoreGetList: openSteps('arena', standingOf(call, 'arena')),
  emojiSet: ownEmojis(call.account).map(String),
  pvpTalentIds: ownTalents(call.account).map(String),
});
