import { pvpExchangeConfig } from '#content/modes/arenaShop';
import { pvpChooseGiftConfig } from '#content/modes/rankedRooms';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { isOwned } from '#src/player/record/isOwned';
import { ARENA_POOL } from '#src/tables/rows/featured';
import type { PvpExchangeRow } from '#src/tables/server/index';
import { oneOf } from '../luck';
import type { Call } from '../requests/Call';
import { impossible, notNow, REFUSED, Refusal } from '../requests/Refusal';
import { standingOf } from '../standings/Standing';
import type { Account } from './Account';
import { choosePlant } from './choosing';
import { plantInBox } from './draws';
import { spend } from './holdings';
import { copies, grantRewards } from './rewards';

/** What a player has taken from the arena's shop. */
export interface ArenaShop {
  season: number;
  /** Number of exchanges, by the id of the shop's row. */
  today: Record<string, number>;
  thisSeason: Record<string, number>;
  /** The plants that the season's boxes have brought, by box. */
  boxes: Record<string, number>;
}

export const newArenaShop = (season: number): ArenaShop => ({ season, today: {}, thisSeason: {}, boxes: {} });

const isSoldOut = (account: Account, { dayNum, id, rewardInfoBean, season }: PvpExchangeRow): boolean => {
  const { today, thisSeason } = account.secrets.arenaShop;
  const isOver = (today[id] ?? 0) >= dayNum || (season > 0 && (thisSeason[id] ?? 0) >= season);
  return isOver || isOwned(account, rewardInfoBean);
};

/** Buys from the arena's shop with arena coins. `id` is the table row, `plant` the player's choice, if any. */
export function exchange(account: Account, id: number, plant = 0): ServerReward[] {
  const row = pvpExchangeConfig.find((each) => each.id === id) ?? impossible();
  if (isSoldOut(account, row)) throw new Refusal(REFUSED, '已售罄');
  const { detailRewardType, rewardNum, rewardType } = row.rewardInfoBean;
  const featured = Number(account.drawCardUpCardIdMap[ARENA_POOL] ?? 0);
  const drawn = rewardType === ERewardTypes.randomDrawCard ? plantInBox(account, detailRewardType, featured) : null;
  const reward = drawn ? copies(drawn, rewardNum) : choosePlant(account, row.rewardInfoBean, plant);
  // The random plant of the day costs a video.
  if (!drawn) spend(account, EAwardType.pvpGold, row.spendNum);
  grantRewards(account, [reward]);
  const { today, thisSeason } = account.secrets.arenaShop;
  for (const counts of [today, thisSeason]) counts[id] = (counts[id] ?? 0) + 1;
  return [reward];
}

/** Takes a plant from one of the season's boxes, which open after a number of ranked rooms in the season. */
export function openBox(call: Call, id: number): void {
  const { account } = call;
  const row = pvpChooseGiftConfig.find((each) => each.id === id) ?? impossible();
  const { boxes } = account.secrets.arenaShop;
  if (boxes[row.position] || standingOf(call, 'rooms').played < row.condition) notNow();
  boxes[row.position] = row.rewardCardId;
  grantRewards(account, [copies(row.rewardCardId)]);
}

/** For each box that the player could have opened this season but didn't: a random one of the plants to choose from. */
export function leftBoxes({ secrets: { arenaShop, standings } }: Account): ServerReward[] {
  const open = pvpChooseGiftConfig.filter(
    ({ condition, position }) => !arenaShop.boxes[position] && (standings.rooms?.played ?? 0) >= condition,
  );
  return [...new Set(open.map(({ position }) => position))].map((box) => {
    const plants = open.filter(({ position }) => position === box);
    return copies(oneOf(plants).rewardCardId);
  });
}
