import type { DayFacts } from '#src/network/messages/requests/userInfo';
import { seasonAt } from '../calendar';
import type { Call } from '../requests/Call';
import { cardStates } from './cards';
import { rankedFacts } from './rankedFacts';

/**
 * What `catchUp` resets and the client shows, except for values that claims add to: a claim's answer may still be on
 * its way, and would count twice.
 */
export function dayFacts(call: Call): DayFacts {
  const { account, now } = call;
  const { battleState: _, emojiSet: _emojis, pvpTalentIds: _talents, ...ranked } = rankedFacts(call);
  const { monthlyCardState, physicalStrengthData } = account;
  return {
    ...ranked,
    adBuyDiamondsRemainderNum: account.adBuyDiamondsRemainderNum,
    drawCardUpDailySyncNumMap: account.drawCardUpDailySyncNumMap,
    pvpDailyCompletionNum: account.pvpDailyCompletionNum,
    pvpWeeklyCompletionNum: account.pvpWeeklyCompletionNum,
    seasonId: account.seasonId,
    soloDailyCompletionNum: account.soloDailyCompletionNum,
    soloWeeklyCompletionNum: account.soloWeeklyCompletionNum,
    userCupNum: account.userCupNum,
    userDailyVideoNum: account.userDailyVideoNum,
    watchVideoSevenDayRewardMap: account.watchVideoSevenDayRewardMap,
    cards: cardStates(monthlyCardState),
    staminaBought: physicalStrengthData.physicalStrengthBuyDailyNum,
    seasonEndTime: seasonAt(now).end,
    refunded: account.marketRefunds,
  };
}
