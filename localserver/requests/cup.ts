import { GlobalSetting } from '#src/enums/GlobalSetting';
import { NOMALMODE_WINNUM } from '#src/enums/run';
import { BattleResult, SettlementType } from '#src/network/messages/requests/cup';
import { MOST_ROUNDS } from '../accounts/AdventureRun';
import { contenderOf } from '../accounts/contender';
import { contestBoard, isContestOn } from '../accounts/contest';
import { enter } from '../accounts/entries';
import { countWin, featsOf } from '../accounts/feats';
import { owns } from '../accounts/plants';
import { countRun, countVictory } from '../accounts/raffle';
import { grantRewards } from '../accounts/rewards';
import { hasGuide, hasRoadReward, roadStates, takeStep } from '../accounts/road';
import { openRun, parse, readRow } from '../accounts/runReports';
import { rewardOf, trophiesOf, winsOf } from '../accounts/runRewards';
import { booked } from '../activities/index';
import { countFirstRun } from '../activities/week';
import { read, report } from '../ladders/index';
import { recordsOf } from '../ladders/records';
import { nextRung } from '../rivals/contenders';
import { countExperience, limitExperience } from '../standings/adventureBook';
import { impossible } from './Refusal';
import { type Requests, reads } from './Requests';

/** Adventure runs: the client fights, the server counts. */
export const cup: Requests = {
  'cup/roundSettlementV1': (call, { battleResult, plantIds }) => {
    const run = openRun(call);
    const { requestId } = call;
    if (requestId && run.toldBy?.includes(requestId)) return {};
    const levels = readRow(call, plantIds);
    const isKnown = BattleResult[battleResult] !== undefined;
    if (!isKnown || run.results.length >= MOST_ROUNDS || winsOf(run) >= NOMALMODE_WINNUM.nomal) impossible();
    if (run.results.length === 0) enter(call, GlobalSetting.adventure);
    run.results.push(battleResult);
    if (requestId) run.toldBy = [...(run.toldBy ?? []), requestId];
    const feats = featsOf(call.account);
    if (feats) feats.rounds++;
    if (battleResult === BattleResult.win) {
      if (feats) countWin(feats, winsOf(run));
      countVictory(call.account);
      booked(call.account, 'roundWon', winsOf(run));
    }
    if (levels.length > 0) {
      run.level = Math.floor(levels.reduce((sum, level) => sum + level, 0) / levels.length);
      run.plants = plantIds.map((text) => parse(text).id).filter((id) => owns(call.account, id));
      run.row = plantIds.map(parse);
    }
    const next = run.isAmongRivals && contenderOf(call.account);
    if (next) void call.store.playedRuns.prepare(next);
    return {};
  },

  'cup/settlementV1': (call, { type }) => {
    const { account } = call;
    const { run, sessionKey } = account.secrets;
    if (run?.trophies && run.settledIn === sessionKey) return run.trophies;
    const open = openRun(call);
    if (type === SettlementType.finished) {
      const reward = open.reward ?? rewardOf(open, account);
      const { endlessRewardInfoBeans, multipleEndlessRewardInfoBeans } = reward;
      const rewardInfoBeans = limitExperience(account, reward.rewardInfoBeans ?? []);
      // The plants are random, so the reward is kept: later requests get the same ones.
      open.reward = { ...reward, rewardInfoBeans };
      countExperience(account, rewardInfoBeans);
      grantRewards(account, [...rewardInfoBeans, ...endlessRewardInfoBeans, ...multipleEndlessRewardInfoBeans]);
      // Runs that were given up count neither here nor on the page.
      countRun(account);
      countFirstRun(account, call.now);
    } else open.reward = null;
    open.trophies = trophiesOf(open, account.userCupNum);
    open.settledIn = sessionKey;
    if (open.isAmongRivals)
      account.secrets.rung = nextRung(account.secrets.rung, winsOf(open) >= NOMALMODE_WINNUM.nomal);
    booked(account, 'adventureOver', winsOf(open));
    account.userCupNum += open.trophies.cupNum;
    account.userMaxCupNum = Math.max(account.userMaxCupNum, account.userCupNum);
    report(call, 'cups', account.userCupNum, open.row);
    return open.trophies;
  },

  // During the newcomers' contest, the client gets its board in place of the trophy ladder's.
  'cup/getCupNumRankV1': reads((call) => {
    const { secrets, userCupNum } = call.account;
    const board = isContestOn(secrets.contest) ? contestBoard(call) : read(call, 'cups', userCupNum);
    const { own, rows } = recordsOf(board);
    return { cupRankInfo: rows, userRankInfo: own };
  }),

  'cup/homePageV1': reads(({ account }) => ({
    score: account.userCupNum,
    maxScore: account.userMaxCupNum,
    pveScorePayState: Number(hasGuide(account)),
    pveScoreRewardStateMap: roadStates(account),
    resetTime: account.secrets.seasonEnd,
  })),

  'cup/getCupFreeRewardV2': ({ account }, { id, plantId, rewardId }) => {
    const rewards = takeStep(account, id, rewardId, plantId);
    return {
      rewards,
      pveScoreRewardStateMap: roadStates(account),
      cupFreeRewardsNotReceived: hasRoadReward(account),
    };
  },
};
