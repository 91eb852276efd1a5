import { trialSettings } from '#content/modes/tournament';
import { TrialCode } from '#src/network/messages/tournament';
import { weekAt } from '../calendar';
import { noneLent, readBoard } from '../rooms/boards';
import { guestOf } from '../rooms/guests';
import { timesAt } from '../tournament/times';
import { tellFight } from '../tournament/told';
import { REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

const { aim, health, rounds } = trialSettings;
/** The last blows may go beyond what the boss has left. */
const MOST_DAMAGE = 2 * health * rounds;

export const peakBattlefield: Requests = {
  'peakBattlefield/syncPreliminaryLineupV1': (call, { damage, lineup }) => {
    const { now, player, store } = call;
    if (now >= timesAt(now).closing) throw new Refusal(TrialCode.late, '巅峰试炼已经结束');
    const isPossible = Number.isInteger(damage) && damage >= aim && damage <= MOST_DAMAGE;
    const board = isPossible ? readBoard(call, lineup, undefined, rounds, noneLent) : null;
    if (!board?.row.some((unit) => unit)) throw new Refusal(REFUSED, '阵容数据异常');
    store.tournaments.enter(weekAt(now).number, player!, { guest: guestOf(call, 'rooms', 0), row: board.row, damage });
    return {};
  },

  'peakBattlefield/getPreliminaryLineupV1': reads(({ now, player, store }) => ({
    lineup: store.tournaments.entry(weekAt(now).number, player!)?.row,
  })),

  'peakBattlefield/getPreliminaryResultV1': reads(({ now, openId, player, store }) => {
    const { tournaments } = store;
    const week = weekAt(now).number;
    const userId = store.userIdOf(player!);
    const entrants = tournaments.entrants(week) ?? [];
    const own = entrants.findIndex(({ guest }) => guest.id === userId);
    const fights = tournaments.ownFights(week, own);
    return { state: fights.length > 0, data: fights.map((fight) => tellFight(fight, entrants, { userId, openId })) };
  }),

  'peakBattlefield/getAllPreliminaryLineupV1': reads(({ now, player, store }) => {
    const { tournaments } = store;
    const week = weekAt(now).number;
    const userId = store.userIdOf(player!);
    const entrants = tournaments.entrants(week) ?? tournaments.entries(week);
    return {
      userDataList: entrants.map(({ guest: { avatar, id, name }, row }) => ({
        ...{ name, avatar, lineup: row, self: id === userId },
      })),
    };
  }),
};
