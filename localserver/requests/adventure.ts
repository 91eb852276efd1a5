import { ResCode } from '#src/network/messages/NSErrorCode';
import { BattleResult, SettlementType } from '#src/network/messages/requests/cup';
import { type AdventureRun, newRun } from '../accounts/AdventureRun';
import { levelOf } from '../accounts/plants';
import { grantRewards } from '../accounts/rewards';
import { ADVENTURE_WINS, rewardOf, trophiesOf, winsOf } from '../accounts/runRewards';
import type { Call } from './Call';
import { REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

const PLACES = 5;
/** Ten victories, and all defeats and draws that lives and revivals allow. */
const MOST_ROUNDS = 60;
const ENDLESS_WINS = 50;

/** The run that is being played. */
function openRun({ account }: Call): AdventureRun {
  const { run } = account.secrets;
  if (!run || run.trophies) throw new Refusal(REFUSED, '没有进行中的冒险');
  return run;
}

/** The levels of a row, which the player must be able to have. */
function readRow(call: Call, plantIds: readonly string[]): number[] {
  const levels = plantIds.map((text) => {
    const { id, level } = parse(text);
    return Number.isInteger(level) && level >= 1 && level <= Math.max(1, levelOf(call.account, id)) ? level : 0;
  });
  if (plantIds.length > PLACES || levels.includes(0)) throw new Refusal(ResCode.PARAM_ERROR);
  return levels;
}

function parse(text: string): { id: number; level: number } {
  try {
    return { id: 0, level: 0, ...JSON.parse(text) };
  } catch {
    return { id: 0, level: 0 };
  }
}

/** Adventure runs: the client fights, the server counts. */
export const adventure: Requests = {
  'pve/startBattleV1': ({ account }) => {
    account.secrets.run = newRun();
    return {};
  },

  'cup/roundSettlementV1': (call, { battleResult, plantIds }) => {
    const run = openRun(call);
    const levels = readRow(call, plantIds);
    const isKnown = BattleResult[battleResult] !== undefined;
    if (!isKnown || run.results.length >= MOST_ROUNDS || winsOf(run) >= ADVENTURE_WINS)
      throw new Refusal(ResCode.PARAM_ERROR);
    run.results.push(battleResult);
    if (levels.length > 0) {
      run.level = Math.floor(levels.reduce((sum, level) => sum + level, 0) / levels.length);
      run.plants = plantIds.map((text) => parse(text).id).filter((id) => levelOf(call.account, id) > 0);
    }
    return {};
  },

  'pve/getPveRewardV1': (call, { isVideo }) => {
    const { run, sessionKey } = call.account.secrets;
    if (!run) throw new Refusal(REFUSED, '没有可结算的冒险');
    if (isVideo) return openBox(call, run);
    if (run.trophies && run.settledIn !== sessionKey) throw new Refusal(REFUSED, '本局已经结算');
    run.reward ??= rewardOf(run, call.tables);
    return run.reward;
  },

  'cup/settlementV1': (call, { type }) => {
    const { account } = call;
    const { run, sessionKey } = account.secrets;
    if (run?.trophies && run.settledIn === sessionKey) return run.trophies;
    const open = openRun(call);
    if (type === SettlementType.finished) {
      const {
        rewardInfoBeans = [],
        endlessRewardInfoBeans,
        multipleEndlessRewardInfoBeans,
      } = open.reward ?? rewardOf(open, call.tables);
      grantRewards(account, [...rewardInfoBeans, ...endlessRewardInfoBeans, ...multipleEndlessRewardInfoBeans]);
    }
    open.trophies = trophiesOf(open, account.userCupNum);
    open.settledIn = sessionKey;
    account.userCupNum += open.trophies.cupNum;
    account.userMaxCupNum = Math.max(account.userMaxCupNum, account.userCupNum);
    return open.trophies;
  },

  'cup/getCupNumRankV1': ({ account }) => ({ userRankInfo: { score: account.userCupNum } }),

  'pve/addTenWinsNumV1': (call, { plantIds }) => report(call, plantIds, ADVENTURE_WINS),
  'pve/addHundredWinsNumV1': (call, { plantIds }) => report(call, plantIds, ENDLESS_WINS),
};

/** Badges are counted by the leaderboards. */
function report(call: Call, plantIds: readonly string[], least: number): object {
  const run = openRun(call);
  readRow(call, plantIds);
  if (winsOf(run) + (run.endless?.floor ?? 0) < least) throw new Refusal(ResCode.PARAM_ERROR);
  return {};
}

/** The floor's box once more, for a video. */
function openBox({ account, tables }: Call, run: AdventureRun) {
  const { endlessRewardInfoBeans, multipleEndlessRewardInfoBeans } = rewardOf(run, tables);
  if (!run.trophies || run.hasBox || endlessRewardInfoBeans.length === 0)
    throw new Refusal(REFUSED, '没有可领取的宝箱');
  run.hasBox = true;
  grantRewards(account, [...endlessRewardInfoBeans, ...multipleEndlessRewardInfoBeans]);
  return { endlessRewardInfoBeans, multipleEndlessRewardInfoBeans };
}
