import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { ReqExcitingBattleListC2S, ReqLikeC2S, ReqPlaybackDataC2S } from '#src/network/proto/ProtoSoloArena';
import { answering, tell } from '../socket/answering';
import type { Command } from '../socket/commands';
import { notThere } from '../socket/SocketRefusal';
import type { Replay } from './Replays';

const {
  ProtoSoloArenaResExcitingBattleListS2C: LIST,
  ProtoSoloArenaResLikeS2C: LIKES,
  ProtoSoloArenaResPlaybackDataS2C: REPLAY,
} = ProtoEventType;

const infoOf = ({ id, likes, rounds, sides: [left, right] }: Replay) => ({
  id: Number(id),
  round: rounds,
  likes: likes.length,
  leftPlayer: left.player,
  leftSectionId: left.section,
  rightPlayer: right.player,
  rightSectionId: right.section,
});

const tellList = answering(ReqExcitingBattleListC2S, ({ now, store }) =>
  tell(LIST, { infoList: store.replays.list(now).map(infoOf) }),
);

/** The list is never empty: if there are too few replays, the best rivals of the ladder play matches now. */
export const list: Command = async (server, session, data) => {
  const { replays } = await server.visit(session, ({ now, store }) => {
    store.replays.fill(now);
    return store;
  });
  await replays.ready();
  await tellList(server, session, data);
};

export const watch = answering(ReqPlaybackDataC2S, ({ store }, { id, round }) => {
  const fight = store.replays.find(String(id)) && store.roomStore.fight(String(id), round, 0);
  return tell(REPLAY, { id, round, fightData: JSON.stringify(fight ?? notThere()) });
});

export const like = answering(ReqLikeC2S, ({ player, store }, { id }) => {
  const likes = store.replays.like(String(id), store.userIdOf(player)) ?? notThere();
  return tell(LIKES, { id, likes });
});
