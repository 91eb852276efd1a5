import type { GameEvents } from '../events/GameEvents';
import { spareCustomEvent } from '../events/spareEvents';

/** Names of the global events (start-up, panels, template ads) for code outside the game, as in `EventDef`. */
export const GameCustomEvent = {
  ...spareCustomEvent,
  SocketConnect: 'SocketConnect',
  BootAniOver: 'BootAniOver',
  CONFIG_INIT_OVER: 'CONFIG_INIT_OVER',
  OrderWinHide: 'OrderWinHide',
  MainUI: 'MainUI',
  CustomAdFail: 'CustomAdFail',
  CustomAdOk: 'CustomAdOk',
  CustomAdHide: 'CustomAdHide',
  CustomAdClose: 'CustomAdClose',
  CustomAdViewHide: 'CustomAdViewHide',
  CustomAdViewShow: 'CustomAdViewShow',
  rankScoreChange: 'rankScoreChange',
  backMain: 'backMain',
} as const satisfies Record<string, keyof GameEvents>;
