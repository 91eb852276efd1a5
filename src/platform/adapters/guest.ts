import { services } from '#engine';
import { vq_common_def_config } from '../names/vq_common_def_config';
import { platform } from '../records/current';
import { deployment } from '../records/deployment';

const HEAD_PICTURES = 34;

/** Turns the guest into a new, anonymous player. */
export function makeGuestAnonymous(): void {
  const { random, wall } = services;
  const openid = deployment.guestPrefix + Math.floor(random() * 10000 + wall.now());
  const avatarUrl = `${platform.cdnHeadIconUrl}${Math.floor(random() * HEAD_PICTURES)}.png`;
  const { DEBUG_ACCOUNT, DEBUG_USERINFO } = vq_common_def_config;
  DEBUG_ACCOUNT.openid = openid;
  Object.assign(DEBUG_USERINFO, { openid, nickName: '匿名玩家', avatarUrl });
}
