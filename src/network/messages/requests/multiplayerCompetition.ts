import type { ServerReward } from '#src/framework/data/rewards';
import { list, number, object, optional, string } from '../fields';
import type { Area } from './Area';

/** A contest that is offered to the player for some time, or that the player takes part in. */
export interface Competition {
  taskId?: number;
  endTime?: number;
}

export interface CompetitionRank {
  nickName: string;
  avatar: string;
  score: number;
  /** Share of the score that the player's best plant has brought. */
  mvpRatio: number | string;
  mvpPlantId: number;
}

const competition = { data: optional(object<Competition>()) };

/** A contest to which the server invites some players for a while. */
export const multiplayerCompetition = {
  'multiplayerCompetition/homePageV1': {
    reply: { status: optional(number), taskId: optional(number), endTime: optional(number), msg: optional(string) },
  },
  'multiplayerCompetition/reqPushV1': { reply: competition },
  'multiplayerCompetition/startV1': { once: true, reply: competition },
  'multiplayerCompetition/initDataV1': {
    reply: { data: object<{ rank?: readonly CompetitionRank[]; endTime?: number }>() },
  },
  'multiplayerCompetition/reportDataV1': {
    once: true,
    body: { addScores: list<{ plantId: number; score: number }>() },
  },
  'multiplayerCompetition/settlementV1': {
    once: true,
    reply: { data: optional(object<{ rewards?: readonly ServerReward[] }>()) },
  },
} satisfies Area<'multiplayerCompetition'>;
