import { savePaths } from '#src/network/messages/http';
import type { vq_common_user_accountinfo, vq_common_user_userinfo } from '../adapters/requests';
import { pageValue } from '../host';
import { deployment } from '../records/deployment';

interface Guest {
  account: Pick<vq_common_user_accountinfo, 'openid' | 'unionid' | 'lastLoginTime'>;
  userinfo: vq_common_user_userinfo;
}

/** The guest account. A login may change its fields. */
let guest: Guest | null = null;

const kept = () => {
  guest ??= makeGuest();
  return guest;
};

/** The first value of the page address picks the guest. */
function makeGuest(): Guest {
  const openid = deployment.debugOpenId + pageValue(0);
  const unionid = deployment.debugUnionId;
  const userinfo = {
    country: '中国',
    unionid,
    openid,
    province: '四川',
    city: '成都',
    gender: 1,
    language: 'zh_CN',
    privilege: [],
    nickName: '',
    avatarUrl: '',
    userTags: '',
  };
  return { account: { openid, unionid, lastLoginTime: 0 }, userinfo };
}

/** Called at each start of the game, which then makes a new guest. */
export function forgetGuest(): void {
  guest = null;
}

/** Constants of the layer. Addresses and guest ids come from the deployment's settings. */
export const vq_common_def_config = {
  /** When this is false, the player's record isn't uploaded. */
  OPEN_SERVERDATA: true,
  /** The default server. */
  SERVERID: 201,
  DEF_SHARELIMIT_CYCLE: 2 * 60 * 60 * 1000,
  DEF_SHARELIMIT_MAX: 999,

  get DEBUG_ACCOUNT(): Guest['account'] {
    return kept().account;
  },
  get DEBUG_USERINFO(): vq_common_user_userinfo {
    return kept().userinfo;
  },

  get URL_BIGDATA_PATH(): string {
    return deployment.bigDataUrl;
  },
  get URL_GET_VERSIONEND(): string {
    return this.URL_BIGDATA_PATH + savePaths.version;
  },
  get URL_Get_GetEnd(): string {
    return this.URL_BIGDATA_PATH + savePaths.read;
  },
  get URL_POST_SAVEEND(): string {
    return this.URL_BIGDATA_PATH + savePaths.write;
  },
  /** Where the dispatch missions register their messages. */
  get URL_GET_SUBSCRIPTION(): string {
    return `${deployment.messagePushUrl}/MiniMessageSubscribe/data/duationMessIntoPool.action`;
  },
};
