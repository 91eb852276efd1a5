import type { GameEvents } from '../events/GameEvents';
import { spareCustomEvent } from '../events/spareEvents';

/** The global events, start-up, panels and template ads: as `EventDef`, for others than the game. */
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
