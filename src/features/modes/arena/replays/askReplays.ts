import type { ExcitingBattleInfo, ResExcitingBattleList, ResLike, ResPlaybackData } from '#src/network/proto/messages';
import { ReqExcitingBattleListC2S, ReqLikeC2S, ReqPlaybackDataC2S } from '#src/network/proto/ProtoSoloArena';
import { askSocket } from '#src/network/socket/askSocket';
import { type Battle1v1FightData, readFight } from '../match/records';

export const askBattles = async (): Promise<readonly ExcitingBattleInfo[]> =>
  (await askSocket<ResExcitingBattleList>(new ReqExcitingBattleListC2S()))?.infoList ?? [];

/** Likes a match, and returns how many likes it has now; null when the server refuses. */
export async function likeBattle(id: number): Promise<number | null> {
  const message = Object.assign(new ReqLikeC2S(), { id });
  return (await askSocket<ResLike>(message, (reply) => reply.id === id))?.likes ?? null;
}

/** Fetches a round of a match that has ended; null when the server no longer has it. */
export async function askReplay(id: number, round: number): Promise<Battle1v1FightData | null> {
  const message = Object.assign(new ReqPlaybackDataC2S(), { id, round });
  const data = await askSocket<ResPlaybackData>(message, (reply) => reply.id === id && reply.round === round);
  return data && readFight(data);
}
