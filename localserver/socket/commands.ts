import { ChatType, MsgType } from '#src/network/messages/chat';
import { LoginResult, type Player, ReqCheckText, type ReqMsg, ResMsg } from '#src/network/proto/messages';
import { LoginC2S } from '#src/network/proto/ProtoAccount';
import { ReqMsgC2S, ResCheckTextC2S } from '#src/network/proto/ProtoChat';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { arenaCommands } from '../arena/commands';
import { readPlayer } from '../services/player';
import type { PlayerKey } from '../store';
import { tournamentCommands } from '../tournament/commands';
import type { Audience } from '../tournament/Hall';
import type { Session } from './Session';
import { notThere, read, SocketRefusal } from './SocketRefusal';
import type { SocketServer } from './SocketServer';
import { sayable } from './talk';

export type Command = (server: SocketServer, session: Session, data: Uint8Array) => void | Promise<void>;

/** What to do with each kind of message, by its id. */
export const commands: Readonly<Record<number, Command | undefined>> = {
  [LoginC2S.id]: login,
  [ReqMsgC2S.id]: chat,
  [ResCheckTextC2S.id]: checkTexts,
  ...arenaCommands,
  ...tournamentCommands,
};

/** The player's key, the same as in the game server's requests. */
const keyOf = ({ gameId, openId, serverId }: Player): PlayerKey | null =>
  readPlayer({ gameId, openId, serverId: serverId || null });

function login(server: SocketServer, session: Session, data: Uint8Array): void {
  const { player } = read(LoginC2S, data);
  const key = player && keyOf(player);
  if (!key || !server.account(key)) notThere();
  const earlier = server.find(key);
  if (earlier && earlier !== session) {
    server.leave(earlier);
    earlier.forceOff();
  }
  session.player = key;
  session.openId = player.openId;
  const userId = server.userIdOf(key);
  session.userId = userId;
  session.send(ProtoEventType.ProtoAccountLoginResultS2C, LoginResult.encode({ userId }).finish());
}

/**
 * The players who get a chat message, and the match that it is about, which the sender can't choose. Null if the sender
 * may not speak there.
 */
function listeners(server: SocketServer, session: Session, { chatType, player }: ReqMsg): Audience | null {
  if (chatType === ChatType.private)
    return { match: 0, sessions: [server.findUser(player?.openId ?? '') ?? []].flat() };
  if (chatType === ChatType.hall) return server.hall.chatRoom(session, server.players);
  return chatType === ChatType.match ? server.hall.spectators(session, server.players) : null;
}

function chat(server: SocketServer, session: Session, data: Uint8Array): void {
  const message = read(ReqMsgC2S, data);
  const { chatType } = message;
  const content = sayable(message.content);
  const audience = content && listeners(server, session, message);
  if (!audience || !server.patience.allows(session.userId, chatType))
    throw new SocketRefusal(ProtoErrorCode.参数验错误);
  const { nick, avatar, userWearHeadBoxId } = server.account(session.player!)!;
  const told = ResMsg.encode({
    player: { serverId: message.player?.serverId },
    playerInfo: { userId: session.userId, name: nick, avatar, headBox: userWearHeadBoxId },
    time: server.now(),
    chatType,
    content,
    otherId: audience.match,
    // Emojis are only shown to one player, over the fight.
    msgType: chatType === ChatType.private ? message.msgType : MsgType.text,
  }).finish();
  for (const listener of audience.sessions) listener.send(ProtoEventType.ProtoChatResMsgS2C, told);
}

/** Tells the client that its texts are allowed: this server allows all. */
function checkTexts(_server: SocketServer, session: Session, data: Uint8Array): void {
  const { texts } = read(ResCheckTextC2S, data);
  session.send(ProtoEventType.ProtoChatReqCheckTextS2C, ReqCheckText.encode({ texts }).finish());
}
