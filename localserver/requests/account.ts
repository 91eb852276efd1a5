import { randomInt } from 'node:crypto';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import type {
  LoginReply,
  LoginRequest,
  OpenIdReply,
  PlayerRef,
  ServerReply,
  SessionKeyReply,
} from '#src/network/messages/http';
import { ageOf, birthOf, mayPlay } from '../accounts/playTime';
import type { Answer, Requests } from './Call';
import { Refusal, ResultCode } from './Refusal';

/** No lower-case letters and nothing that JSON would escape. The scrambler needs 33 different characters. */
const KEY_CHARACTERS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ!#$%()*+,-.:;=?@[]^_{|}~';
const KEY_LENGTH = 40;

function newSessionKey(): string {
  const left = [...KEY_CHARACTERS];
  return Array.from({ length: KEY_LENGTH }, () => left.splice(randomInt(left.length), 1)[0]).join('');
}

interface ServerListReply extends ServerReply {
  serverNameConfig: { serverName: string; realName: number; show: number; markers: number }[];
}

interface RealNameRequest extends PlayerRef {
  name: string;
  idCard: string;
}

interface RealNameReply extends ServerReply {
  canPlayGame: boolean;
}

export const account: Requests = {
  'userInfo/login': (call, { nickName, avatar }: LoginRequest): Answer<LoginReply> => {
    const isFirstLogin = call.register();
    const { account, now } = call;
    if (isFirstLogin) account.nick = nickName || `玩家${call.store.countPlayers() + 1}`;
    account.avatar ||= avatar;
    account.sessionKey = newSessionKey();
    const { sessionKey: sk, orders: _, ...record } = account;
    // the client takes a last login at the time of registration for the first day
    if (!TimeUtils.IsSameDay(now, account.registerTime)) account.lastLoginTime = now;
    const data = { ...record, sk, nowTime: now, userAge: ageOf(call) };
    return { canPlayGame: mayPlay(call), isFirstLogin, data };
  },

  'userInfo/getSessionKey': (call): Answer<SessionKeyReply> => ({
    session_key: call.account.sessionKey,
    canPlayGame: mayPlay(call),
  }),

  'userInfo/modifyV1': ({ account }, { nickName, avatar }: LoginRequest) => {
    if (nickName) account.nick = nickName;
    if (avatar) account.avatar = avatar;
    return {};
  },

  // Nobody here has a second account that could be the primary one.
  'userInfo/getOpenIdV1': (): Answer<OpenIdReply> => ({}),
  'userInfo/getUserAccountV1': (): Answer<OpenIdReply> => ({}),

  'userInfo/getServerConfig': (): Answer<ServerListReply> => ({
    serverNameConfig: [{ serverName: '本地服务器', realName: 201, show: 1, markers: 0 }],
  }),

  'idCard/checkUserIdCardV1': (call, { name, idCard }: RealNameRequest): Answer<RealNameReply> => {
    const birth = birthOf(idCard);
    if (!call.player || !name || birth === null) throw new Refusal(ResultCode.PARAM_ERROR);
    call.store.births.put([call.player[0], call.player[1]], birth);
    return { canPlayGame: mayPlay(call) };
  },
};
