import type { vq_common_user_userinfo } from '#src/platform/adapters/requests';
import { platform } from '#src/platform/records/current';
import type { GiftPackRow } from '#src/tables/server/index';
import { makeSaveRecord } from './record/SaveRecord';
import { makeServerRecord } from './record/ServerRecord';

/** What `UserMgr` keeps. Members with an underscore belong to one topic. */
export class UserState {
  // The record
  _data = makeSaveRecord(platform.version);
  _serverData = makeServerRecord();
  /** True once `_data` is the player's own record, and no longer the empty one of the start. */
  isLoaded = false;
  isLoggedIn = false;
  /** Set for good when the stored record was thrown away: this one must not be uploaded in its place. */
  _isStopped = false;
  /** When the day of the records began; null until the server first tells its day. */
  _day: number | null = null;
  _isAskingDay = false;
  /** A new or reset player. */
  isNew = false;
  /** The table sheets have loaded. */
  cfgInited = false;
  _checkedNeedTbs = false;
  isweblock = false;
  /** The player's id on the socket. */
  userSocketId = '';
  /** The live-stream host who brought the player. */
  _anchorId = '';
  /** The last step of the newcomer funnel that was reported. */
  _lastReport: number | null = null;
  /** Invited friends that a tester has made up. */
  gmAddInviteCount: vq_common_user_userinfo[] = [];

  // Possessions
  _firstCharges: GiftPackRow[] = [];
  _seenPacks: Record<string, boolean> | null = null;
  /** Avatar frames owned, as last asked for. */
  playerAvatarFrame: readonly string[] = [];

  // Runs
  _historyChanllengeLv = 0;
  _historyForeverNum = 0;
  /** A battle is open, so optional tutorials may show. */
  guide_for_unforce = false;
  /** The background of battles shows. */
  showBg = true;
  /** Every level of the boss challenge counts as passed. */
  isDebugPassBoss = false;
}
