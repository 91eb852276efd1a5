import { messageId } from '#src/network/proto/classes';
import {
  Login,
  LoginResult,
  type Player,
  ReqCheckText,
  ReqMsg,
  ResCheckText,
  ResMsg,
} from '#src/network/proto/messages';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { arenaCommands } from '../arena/commands';
import { readPlayer } from '../services/player';
import type { PlayerKey } from '../store';
import type { Session } from './Session';
import { read, SocketRefusal } from './SocketRefusal';
import type { SocketServer } from './SocketServer';

export type Command = (server: SocketServer, session: Session, data: Uint8Array) => void | Promise<void>;

export const LOGIN = messageId(1, 1);

export const commands = new Map<number, Command>([
  [LOGIN, login],
  [messageId(2, 1), chat],
  [messageId(2, 4), checkTexts],
  ...arenaCommands,
]);

/** As the game server's requests name the player. */
const keyOf = ({ gameId, openId, serverId }: Player): PlayerKey | null =>
  readPlayer({ gameId, openId, serverId: serverId || null });

function login(server: SocketServer, session: Session, data: Uint8Array): void {
  const { player } = read(Login, data);
  const key = player && keyOf(player);
  if (!key || !server.account(key)) throw new SocketRefusal(ProtoErrorCode.数据不存在);
  const earlier = server.find(key);
  if (earlier !== session) earlier?.forceOff();
  session.player = key;
  session.openId = player.openId;
  const { userId } = session;
  session.send(ProtoEventType.ProtoAccountLoginResultS2C, LoginResult.encode({ userId }).finish());
}

const PRIVATE = 1;

function chat(server: SocketServer, session: Session, data: Uint8Array): void {
  const { player, msgType, chatType, content, otherId } = read(ReqMsg, data);
  const { nick, avatar, userWearHeadBoxId } = server.account(session.player!)!;
  const message = ResMsg.encode({
    player: { serverId: player?.serverId },
    playerInfo: { userId: session.userId, name: nick, avatar, headBox: userWearHeadBoxId },
    time: server.now(),
    msgType,
    chatType,
    content,
    otherId,
  }).finish();
  if (chatType !== PRIVATE) server.sendToAll(ProtoEventType.ProtoChatResMsgS2C, message);
  else if (player) server.findUser(player.openId)?.send(ProtoEventType.ProtoChatResMsgS2C, message);
}

/** Here every text is allowed. */
function checkTexts(_server: SocketServer, session: Session, data: Uint8Array): void {
  const { texts } = read(ResCheckText, data);
  session.send(ProtoEventType.ProtoChatReqCheckTextS2C, ReqCheckText.encode({ texts }).finish());
}
