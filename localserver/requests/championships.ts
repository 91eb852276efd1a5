import type { GivenRow } from '#src/network/messages/rooms';
import { withoutDoubles } from '../accounts/doubles';
import { grantRewards } from '../accounts/rewards';
import { climberOf } from '../ladders/index';
import { rewardOf } from '../tournament/rewards';
import { lastTournament } from '../tournament/scene';
import { notNow } from './Refusal';
import { type Requests, reads } from './Requests';

const WINNERS = 3;

/** The first unit of a row, which stands on the podium for its player. */
function firstOf(row: GivenRow): object | null {
  const unit = row.find((unit) => unit);
  return unit ? { id: unit.id, plantSkin: unit.plantSkin, level: unit.star } : null;
}

export const championships: Requests = {
  'championships/getRankV1': reads((call) => {
    const { player, store } = call;
    store.tournament.wake();
    const { avatar, headBox, id, name } = climberOf(call, 0);
    const week = lastTournament(call.store);
    const entrants = week && store.tournaments.entrants(week.number);
    const places = week?.out.toReversed().map((entrant) => entrants![entrant]!) ?? [];
    const rankInfo = places.map(({ guest: { avatar, headBox, name }, row }, ranking) => ({
      ranking,
      name,
      avatar,
      headBox,
      ...(ranking < WINNERS && { plant: JSON.stringify(firstOf(row)) }),
    }));
    const place = places.findIndex(({ guest }) => guest.id === id);
    const prize = week && store.tournaments.prize(week.number, player);
    return {
      rankInfo,
      userRankInfo: { name, avatar, headBox, ranking: place < 0 ? null : place },
      isCan: !!prize,
      isGet: !!prize?.isTaken,
    };
  }),

  'championships/getRankRewardV1': (call) => {
    const { account, player, store } = call;
    const week = lastTournament(call.store);
    const prize = week && store.tournaments.prize(week.number, player);
    if (!prize || prize.isTaken) return notNow();
    const rewards = withoutDoubles(account, rewardOf(prize.place));
    grantRewards(account, rewards);
    store.tournaments.keepPrize(week.number, player, { ...prize, isTaken: true });
    return { rewards };
  },
};
