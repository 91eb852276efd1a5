/** The kinds of login, and the channels through which the game is shared. */
export const vq_common_def_platformtype = {
  PF_XYX_TT: 'xyx_tt',
  PF_XYX_WX: 'xyx_wx',
  PF_MPSDK: 'mpsdk',
  PF_WX: 'wx',
  PF_QQ: 'qq',
  PF_PYQ: 'pyq',
  PF_QQKJ: 'qqkj',
  PF_TT: 'tt',
  PF_KS: 'ks',
  PF_ALIPAY: 'alipay',
  PF_MAR: 'mar',
} as const;

export type PlatformType = (typeof vq_common_def_platformtype)[keyof typeof vq_common_def_platformtype];
