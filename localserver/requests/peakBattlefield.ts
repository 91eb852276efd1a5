import { trialSettings } from '#content/modes/tournament';
import { bonusesIn } from '#src/battle/run/bonuses';
import { PeakBattleOpenType, TrialCode } from '#src/network/messages/tournament';
import { weekAt } from '../calendar';
import { noneLent, readBoard } from '../rooms/boards';
import { guestOf } from '../rooms/guests';
import { entryList } from '../tournament/entryList';
import { withRivals } from '../tournament/field';
import type { TournamentStore } from '../tournament/TournamentStore';
import { timesAt } from '../tournament/times';
import { tellFight } from '../tournament/told';
import { REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

const { aim, health, rounds } = trialSettings;
/** The most damage that a trial can report. The last blows may go beyond what the boss has left. */
const MOST_DAMAGE = 2 * health * rounds;

/** Whether the preliminary of that week is over. */
const hasFought = (tournaments: TournamentStore, week: number): boolean =>
  (tournaments.week(week)?.stage ?? 0) >= PeakBattleOpenType.round64;

export const peakBattlefield: Requests = {
  'peakBattlefield/syncPreliminaryLineupV1': (call, { damage, lineup }) => {
    const { now, player, store } = call;
    // Trials close earlier; one that was under way then counts until the preliminary begins.
    if (now >= timesAt(now).preliminary) throw new Refusal(TrialCode.late, '预选赛已经开始');
    const isPossible = Number.isInteger(damage) && damage >= aim && damage <= MOST_DAMAGE;
    const board = isPossible ? readBoard(call, lineup, bonusesIn(lineup, {}), rounds, noneLent) : null;
    if (!board?.row.some((unit) => unit)) throw new Refusal(REFUSED, '阵容数据异常');
    const { bonuses, row } = board;
    const guest = { ...guestOf(call, 'rooms', 0), bonuses };
    store.tournaments.enter(weekAt(now).number, player, { guest, row, damage });
    return {};
  },

  'peakBattlefield/getPreliminaryLineupV1': reads(({ now, player, store }) => ({
    lineup: store.tournaments.entry(weekAt(now).number, player)?.row,
  })),

  'peakBattlefield/getPreliminaryResultV1': reads(({ now, openId, player, store }) => {
    const { tournaments } = store;
    const week = weekAt(now).number;
    const userId = store.userIdOf(player);
    const entrants = (hasFought(tournaments, week) && tournaments.entrants(week)) || [];
    const own = entrants.findIndex(({ guest }) => guest.id === userId);
    const fights = tournaments.ownFights(week, own);
    return { state: fights.length > 0, data: fights.map((fight) => tellFight(fight, entrants, { userId, openId })) };
  }),

  'peakBattlefield/getAllPreliminaryLineupV1': reads(({ now, player, store }) => {
    const { tournaments } = store;
    const week = weekAt(now).number;
    const gathered = tournaments.entrants(week) ?? [];
    // Until the preliminary is fought, more players may enter, who take the places of rivals.
    const entrants = hasFought(tournaments, week) ? gathered : withRivals(tournaments.entries(week), gathered);
    return { userDataList: entryList(entrants, store.userIdOf(player)) };
  }),
};
