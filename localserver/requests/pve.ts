import { settingOf } from '#content/globalConfig';
import { EAwardType } from '#src/enums/EAwardType';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { NOMALMODE_WINNUM } from '#src/enums/run';
import { EndlessCode } from '#src/network/messages/requests/pve';
import { type AdventureRun, isBooked, newRun } from '../accounts/AdventureRun';
import { endlessOpponents } from '../accounts/endlessOpponents';
import { forgetLatePayments } from '../accounts/entries';
import { featsOf } from '../accounts/feats';
import { spend } from '../accounts/holdings';
import { isPossibleRow, possibleBonuses } from '../accounts/lineups';
import { levelsOf } from '../accounts/plants';
import { grantRewards } from '../accounts/rewards';
import { openRun, readRow } from '../accounts/runReports';
import { rewardOf, winsOf } from '../accounts/runRewards';
import { lineupOf } from '../rooms/lineupOf';
import { limitExperience } from '../standings/adventureBook';
import type { Call } from './Call';
import { isInReach, openEndless } from './endlessFloors';
import { impossible, REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

const DAILY_RUNS = 3;

/** Adventures, and the endless mode that goes on from their tenth victory. */
export const pve: Requests = {
  'pve/startBattleV1': ({ account }) => {
    forgetLatePayments(account);
    account.secrets.run = newRun();
    return {};
  },

  'pve/getPveRewardV1': (call, { isVideo }) => {
    const { run, sessionKey } = call.account.secrets;
    if (!run) throw new Refusal(REFUSED, '没有可结算的冒险');
    if (isVideo) return openBox(call, run);
    if (isBooked(run, sessionKey)) throw new Refusal(REFUSED, '本局已经结算');
    if (!run.reward) {
      const reward = rewardOf(run, call.account);
      run.reward = { ...reward, rewardInfoBeans: limitExperience(call.account, reward.rewardInfoBeans ?? []) };
    }
    return run.reward;
  },

  'pve/addTenWinsNumV1': (call, { plantIds }) => report(call, plantIds, NOMALMODE_WINNUM.nomal),
  'pve/addHundredWinsNumV1': (call, { plantIds }) => report(call, plantIds, NOMALMODE_WINNUM.forever),

  'pve/homePageV1': reads(({ account }) => {
    const { run, endlessRuns, sessionKey } = account.secrets;
    const isOpen = !!run?.endless && !run.trophies;
    const { floor = 0, opponents = [] } = run?.endless ?? {};
    // A run is over once its reward is worked out: more floors would bring nothing. The page settles a run that has no
    // next opponent, and counts its victories by the opponents that it still has.
    const known = run?.reward ? opponents.slice(0, floor) : opponents;
    return {
      pveEndlessState: isOpen ? 1 : 0,
      pveRewardState: isOpen ? 0 : 1,
      pveEndLessRoundNum: floor,
      pveEndlessRobotList: isOpen ? known : [],
      pveEndlessDailyNum: endlessRuns,
      challengeNum: DAILY_RUNS,
      isRunSettled: !!run && isBooked(run, sessionKey),
      settledCups: run?.settledIn === sessionKey ? run.trophies?.cupNum : 0,
      seasonResetTime: account.secrets.seasonEnd,
    };
  }),

  'pve/entryEndlessV1': ({ account, player, store }, { multipleReward }) => {
    const { secrets } = account;
    const { run } = secrets;
    if (!run || run.trophies || winsOf(run) < NOMALMODE_WINNUM.nomal) impossible();
    if (!run.endless) {
      const left = DAILY_RUNS - secrets.endlessRuns;
      if (left <= 0) throw new Refusal(EndlessCode.noTryLeft);
      const [most = 1, price = 0] = settingOf(GlobalSetting.endlessMultiple).globalLock!.split(',').map(Number);
      const times = multipleReward ? Math.min(most, left) : 1;
      if (times > 1) {
        if (account.diamonds < price) throw new Refusal(EndlessCode.cantPay);
        spend(account, EAwardType.JEWEL, price);
      }
      secrets.endlessRuns += times;
      store.skips.forget(player);
      run.endless = { floor: 0, opponents: endlessOpponents(run.level), times };
    }
    const { floor, opponents, times } = run.endless;
    return { pveEndLessRoundNum: floor, pveEndlessRobotList: opponents, multipleRewardTimes: times };
  },

  'pve/syncEndlessRoundV2': (call, { roundNum }) => {
    const current = openEndless(call);
    if (!isInReach(call, roundNum)) impossible();
    const feats = featsOf(call.account);
    if (feats) feats.floors += Math.max(0, roundNum - current.floor);
    current.floor = Math.max(current.floor, roundNum);
    return {};
  },

  'pve/endlessSkipV1': (call, { lineup, otherData }) => {
    const { account, player, store } = call;
    const { floor, opponents } = openEndless(call);
    const row = lineupOf(lineup);
    // The player is fighting for the next floor already, so the server begins with the one after it.
    const ahead = opponents.filter(({ roundsIndex }) => roundsIndex > floor + 1);
    if (ahead.length === 0 || !row || !isPossibleRow(account, row)) impossible();
    const [, openId] = player;
    const cards = { levels: levelsOf(account), runes: account.secrets.runes };
    void store.skips.begin(player, { row, ...cards, bonuses: possibleBonuses(otherData), opponents: ahead, openId });
    return {};
  },

  'pve/getEndlessSkipResultV1': reads(({ account, player, store }) => {
    const told = store.skips.stateOf(player);
    const endless = account.secrets.run?.endless;
    // Stored, so that the player can go on from there even after a restart of the server.
    if (endless && told.skipResult) endless.skipped = told.skipResult.roundsIndex - 1;
    return told;
  }),
};

/** Only checks the report: this server has no leaderboard that counts such runs. */
function report(call: Call, plantIds: readonly string[], least: number): object {
  const run = openRun(call);
  readRow(call, plantIds);
  if (winsOf(run) + (run.endless?.floor ?? 0) < least) impossible();
  return {};
}

/** Gives the player the box of the last floor once more, for a video. */
function openBox(call: Call, run: AdventureRun) {
  const { endlessRewardInfoBeans, multipleEndlessRewardInfoBeans } = rewardOf(run, call.account);
  if (!run.trophies || run.hasBox || endlessRewardInfoBeans.length === 0)
    throw new Refusal(REFUSED, '没有可领取的宝箱');
  run.hasBox = true;
  grantRewards(call.account, [...endlessRewardInfoBeans, ...multipleEndlessRewardInfoBeans]);
  return { endlessRewardInfoBeans, multipleEndlessRewardInfoBeans };
}
