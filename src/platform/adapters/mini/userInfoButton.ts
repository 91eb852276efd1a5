import { once } from '#engine';
import { vq_common } from '../../vq_common';
import type { vq_common_user_getauthinfo, vq_common_user_userinfo } from '../requests';
import type { MiniGameRuntime } from './Runtime';

/** Shows an invisible button of the runtime. By tapping it, the player allows access to the profile. */
export function askByButton(
  runtime: MiniGameRuntime,
  { pos = { x: 0, y: 0 }, size = { w: 1600, h: 750 }, fail, callBackWxBtn }: vq_common_user_getauthinfo,
  found: (user: vq_common_user_userinfo) => void,
): void {
  const button = runtime.createUserInfoButton?.({
    type: 'text',
    text: '',
    style: {
      left: pos.x,
      top: pos.y,
      width: size.w,
      height: size.h,
      lineHeight: 42,
      backgroundColor: '',
      color: '',
      textAlign: 'center',
      fontSize: 16,
      borderRadius: 4,
    },
  });
  if (!button) return;
  button.onTap(
    once(({ userInfo }) => {
      button.destroy();
      if (userInfo) found(userInfo);
      else fail?.({ code: 3, desc: '' });
    }),
  );
  callBackWxBtn?.(button);
  vq_common.event.event('EVT_CREATEUSERINFOBUTTON');
}
