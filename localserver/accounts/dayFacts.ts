import type { DayFacts } from '#src/network/messages/requests/userInfo';
import { seasonAt } from '../calendar';
import type { Call } from '../requests/Call';
import { cardStates } from './cards';
import { rankedFacts } from './rankedFacts';

/**
 * Returns the values that `catchUp` resets and the client shows. Values that claims add to are left out: a claim's
 * answer may still be on its way, and would then count twice.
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
