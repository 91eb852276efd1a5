import { savePaths } from '#src/network/messages/http';
import type { vq_common_user_accountinfo, vq_common_user_userinfo } from '../adapters/requests';
import { pageValue } from '../host';
import { deployment } from '../records/deployment';

/** Constants of the layer. Addresses and guest ids come from the deployment's settings. */
export const vq_common_def_config = {
  /** Off: the player record is no longer uploaded. */
  OPEN_SERVERDATA: true,
  /** The default server. */
  SERVERID: 201,
  DEF_SHARELIMIT_CYCLE: 2 * 60 * 60 * 1000,
  DEF_SHARELIMIT_MAX: 999,

  /** The guest of the browser; a tester picks one by the first value of the page address. */
  get DEBUG_ACCOUNT(): Pick<vq_common_user_accountinfo, 'openid' | 'unionid' | 'lastLoginTime'> {
    return { openid: deployment.debugOpenId + pageValue(0), unionid: deployment.debugUnionId, lastLoginTime: 0 };
  },

  get DEBUG_USERINFO(): vq_common_user_userinfo {
    const { openid, unionid } = this.DEBUG_ACCOUNT;
    return {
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
