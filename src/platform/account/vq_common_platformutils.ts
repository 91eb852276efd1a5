import type { vq_common_user_accountinfo, vq_common_user_userinfo } from '../adapters/requests';
import { host, type SystemInfo } from '../host';

type Given = Readonly<Record<string, unknown>>;

const accountNames: Readonly<Record<string, string>> = { openId: 'openid', unionId: 'unionid' };

const userNames: Readonly<Record<string, string>> = {
  headimgurl: 'avatarUrl',
  headicons: 'avatarUrl',
  headicon: 'avatarUrl',
  icon: 'avatarUrl',
  name: 'nickName',
  nickname: 'nickName',
  sex: 'gender',
  openId: 'openid',
  uid: 'openid',
};

const renamed = (given: Given | null | undefined, names: Readonly<Record<string, string>>) =>
  Object.fromEntries(Object.entries(given ?? {}).map(([key, value]) => [names[key] ?? key, value]));

/** Brings values that the runtimes name differently to common names. */
export const vq_common_platformutils = {
  _convertAccount(given: Given | null | undefined): vq_common_user_accountinfo {
    return {
      openid: '',
      unionid: '',
      lastLoginTime: 0,
      createTime: 0,
      shareTime: 0,
      sid: '',
      sourceType: '',
      sourceId: '',
      sourceOpenId: '',
      adTag: '',
      ip: '',
      userAttr: 0,
      ...renamed(given, accountNames),
    };
  },

  _convertUserInfo(given: Given | null | undefined): vq_common_user_userinfo {
    return renamed(given, userNames);
  },

  /** Converts a place from fractions of the screen to screen pixels. */
  getWXStyleByMLR(
    rates: { leftRate: number; topRate: number; rightRate: number },
    screen: SystemInfo | null = host.wx?.getSystemInfoSync?.() ?? null,
  ) {
    if (!screen) return undefined;
    const left = rates.leftRate * screen.screenWidth;
    return {
      left,
      top: rates.topRate * screen.screenHeight,
      width: screen.screenWidth - rates.rightRate * screen.screenWidth - left,
    };
  },
};
