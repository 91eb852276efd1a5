import { cardConfig } from '#content/battle/plantSheets';
import { settingOf } from '#content/globalConfig';
import { layersOf } from '#content/modes/missions';
import { ROW_SIZE } from '#src/battle/units/records';
import { GlobalSetting, missionDoors } from '#src/enums/GlobalSetting';
import { GoodsId } from '#src/enums/GoodsId';
import type { ServerReward } from '#src/framework/data/rewards';
import { summed } from '#src/framework/data/summed';
import { HOUR } from '#src/framework/data/TimeUtils';
import { LAYER_LOST, type MissionLayer, quickHours } from '#src/network/messages/requests/dispatchNew';
import type { Account } from '../accounts/Account';
import { lastMidnight } from '../accounts/cards';
import { priceOf } from '../accounts/entries';
import { levelOf, owns } from '../accounts/plants';
import { grantRewards } from '../accounts/rewards';
import { spendStamina } from '../accounts/stamina';
import { dayAt } from '../calendar';
import type { Visitor } from '../ladders/index';
import type { Call } from '../requests/Call';
import { notNow, REFUSED, Refusal } from '../requests/Refusal';
import { luckIdOf } from '../services/player';
import { type Earned, earn } from './earnings';
import { winsLayer } from './fightLayer';
import type { Mission } from './Mission';

const fresh = (): Mission => ({ layers: 0, since: 0, plants: [], booked: [], rest: {} });

/** In milliseconds. Missions can be claimed after a minute; the client's clock may be a little ahead. */
const LEAST = 55_000;

const hasCard = ({ monthlyCardState }: Account): boolean => monthlyCardState.normalMCState === 1;

/** Hours until the plants' bags are full: with the monthly card, and without. */
const [WITH_CARD, WITHOUT] = [15, 12];
export const mostHours = (account: Account): number => (hasCard(account) ? WITH_CARD : WITHOUT);

/**
 * When the bags of plants that earn since `since` are full. What was earned while the monthly card ran stays when it
 * ends.
 */
function fullAt(account: Account, since: number): number {
  const withCard = Math.min(lastMidnight(account, GoodsId.normalCard), since + WITH_CARD * HOUR);
  return Math.max(since + mostHours(account) * HOUR, withCard);
}
export const mostQuick = (account: Account): number => (hasCard(account) ? 4 : 3);

/** Returns how many missions are open to the player. They open one after the other. */
export function openMissions({ userExpInfo }: Account): number {
  const closed = missionDoors.findIndex((id) => userExpInfo.userRating < settingOf(id).unlock!);
  return closed < 0 ? missionDoors.length : closed;
}

const luckOf = ({ player }: Pick<Visitor, 'player'>, type: number | string): string => `${luckIdOf(player)}/${type}`;

const underWay = ({ secrets }: Account): [type: number, mission: Mission][] =>
  Object.entries(secrets.missions.byType).flatMap(([type, mission]) =>
    mission.since ? [[Number(type), mission]] : [],
  );

const layerOf = (type: number, { layers }: Mission): MissionLayer => layersOf(type)[layers - 1]!;

/** All that a mission holds for the player now. */
export function earnedBy(visitor: Visitor, type: number, mission: Mission): Earned {
  const { account, now } = visitor;
  const { booked, rest, since } = mission;
  const until = Math.min(now, fullAt(account, since));
  const earned = earn(layerOf(type, mission), since, until, luckOf(visitor, type), rest);
  return { rewards: summed([...booked, ...earned.rewards]), rest: earned.rest };
}

/** Has the plants fight for the next layer. After a victory they earn what that layer brings. */
export function passLayer(call: Call, type: number, plants: readonly number[]): Mission {
  const { account, now } = call;
  const { missions, runes } = account.secrets;
  const mission = missions.byType[type] ?? fresh();
  const next = layersOf(type)[mission.layers];
  const isTeam = plants.length <= ROW_SIZE && new Set(plants).size === plants.length;
  const fits = (id: number): boolean =>
    owns(account, id) && cardConfig.some((card) => card.id === id && card.type === type);
  if (!next || type > openMissions(account) || !isTeam || !plants.every(fits))
    throw new Refusal(REFUSED, '暂时不能挑战');
  if (plants.length === 0) throw new Refusal(REFUSED, '请选择精灵');
  const cards = {
    level: (id: number) => levelOf(account, id),
    runes: (id: number) => runes.filter(({ wornPlantId }) => wornPlantId === id),
  };
  if (!winsLayer(next, plants, cards)) throw new Refusal(LAYER_LOST, '挑战失败');
  const { rest, rewards } = mission.since ? earnedBy(call, type, mission) : { rest: {}, rewards: [] };
  const raised: Mission = { layers: mission.layers + 1, since: now, plants: [...plants], booked: rewards, rest };
  missions.byType[type] = raised;
  return raised;
}

/** Pays what all missions have earned, and starts their time again in the same change. */
export function claimMissions(call: Call): { rewards: ServerReward[]; typeList: number[] } {
  const { account, now } = call;
  const due = underWay(account).filter(([, { since }]) => now - since >= LEAST);
  if (due.length === 0) notNow();
  const claimed = due.flatMap(([type, mission]) => {
    const { rest, rewards } = earnedBy(call, type, mission);
    if (rewards.length === 0) return [];
    Object.assign(mission, { since: now, booked: [], rest });
    return [{ type, rewards }];
  });
  const rewards = summed(claimed.flatMap((mission) => mission.rewards));
  grantRewards(account, rewards);
  return { rewards, typeList: claimed.map(({ type }) => type) };
}

/** What all missions earn in some hours, at once. It is the same all day, so that players get what they were shown. */
export function quickRewards(visitor: Visitor): ServerReward[] {
  const { account, now } = visitor;
  const from = dayAt(now).begin;
  const to = from + (hasCard(account) ? quickHours.withCard : quickHours.without) * HOUR;
  return summed(
    underWay(account).flatMap(
      ([type, mission]) => earn(layerOf(type, mission), from, to, luckOf(visitor, `${type}/quick`)).rewards,
    ),
  );
}

export function takeQuick(call: Call): ServerReward[] {
  const { account, now } = call;
  const { missions } = account.secrets;
  const rewards = quickRewards(call);
  if (missions.quick >= mostQuick(account) || rewards.length === 0) notNow();
  spendStamina(account, priceOf(GlobalSetting.quickMissions), now);
  missions.quick++;
  grantRewards(account, rewards);
  return rewards;
}
