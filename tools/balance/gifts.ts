import { globalConfig } from '#content/globalConfig';
import { heroCosts, heroDraws, heroRewards, heroTasks } from '#content/rewards/activities/heroes';
import { luckyCosts, periodOf, rechargeRhythm, rechargeTables } from '#content/rewards/activities/recharge';
import { rhythms } from '#content/rewards/activities/rhythms';
import { worthIn } from '#content/shop/worth';
import { roundAt } from '#localserver/calendar';
import { AscendTask } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { freePack, freePackSetting } from '#src/features/rewards/activities/recharge/rounds';
import { type ServerReward, toGoods, toServerReward } from '#src/framework/data/rewards';
import type { HeroTaskRow } from '#src/network/messages/requests/activityOfUpStar';

const { ancientCrystal, JEWEL, Lottery } = EAwardType;

const worthOf = (rewards: readonly ServerReward[]): number =>
  rewards.reduce((sum, reward) => sum + worthIn(JEWEL, toGoods(reward)), 0);

interface Board {
  ticket: EAwardType;
  costs: readonly number[];
  prizes: readonly ServerReward[];
}

/** Returns what rewards are worth, in diamonds. A ticket is worth its share of the board's prizes. */
function worthWith({ costs, prizes, ticket }: Board, rewards: readonly ServerReward[]): number {
  const isTicket = ({ detailRewardType, rewardType }: ServerReward): boolean =>
    rewardType === ERewardTypes.props && detailRewardType === ticket;
  const tickets = rewards.filter(isTicket).reduce((sum, { rewardNum }) => sum + rewardNum, 0);
  const price = costs.reduce((sum, cost) => sum + cost, 0);
  return worthOf(rewards.filter((reward) => !isTicket(reward))) + (tickets / price) * worthOf(prizes);
}

/** A plain player gets the activity's plant, but raises it no further than to this star. */
const STARS = 1;
const isInReach = ({ condition, type }: HeroTaskRow): boolean => type !== AscendTask.upgradeStar || condition <= STARS;

const heroes =
  worthWith({ ticket: ancientCrystal, costs: heroCosts, prizes: heroDraws.map((row) => row.rewardInfoBean) }, [
    ...heroRewards.filter(({ needStar }) => needStar <= STARS).map((row) => row.rewardInfoBean),
    ...heroTasks.filter(isInReach).flatMap((row) => row.rewardInfoBeanList),
  ]) / rhythms.heroes.days;

function recharge(round: number): number {
  const period = periodOf(round);
  const tables = rechargeTables[period];
  const [free] = freePack(globalConfig.find(({ id }) => id === freePackSetting(period)));
  const each = free!.reward.map(toServerReward);
  const board = { ticket: Lottery, costs: luckyCosts, prizes: tables.luckyDrawConfig.map((row) => row.item) };
  const once = [
    ...tables.rechargeTaskConfig.flatMap(({ rewards }) => rewards.flat()),
    ...tables.rechargeTaskRewardConfig.flatMap((row) => row.levelReward1),
  ];
  return worthWith(board, each) + worthWith(board, once) / rechargeRhythm.days;
}

/**
 * What the activities give for nothing on this day, in diamonds. Days count from the player's first one, which is 0.
 */
export function giftsOn(day: number): number {
  const since = new Date(2026, 0, 5).getTime();
  const time = new Date(2026, 0, 5 + day, 12).getTime();
  const round = roundAt(time, since, rechargeRhythm);
  return (roundAt(time, since, rhythms.heroes) ? heroes : 0) + (round ? recharge(round.number) : 0);
}
