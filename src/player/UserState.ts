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
  /** From then on the records are the player's and no longer the empty ones of the start. */
  isLoaded = false;
  isLoggedIn = false;
  /** For good: the stored record has been thrown away, and this one must not come back. */
  _isStopped = false;
  /** When the server's day began; null until it has told, or the login has. */
  _day: number | null = null;
  _isAskingDay = false;
  /** A new or reset player. */
  isNew = false;
  /** The table sheets are in. */
  cfgInited = false;
  _checkedNeedTbs = false;
  isweblock = false;
  /** The player's id on the socket. */
  userSocketId = '';
  /** The live-stream host who brought the player. */
  _anchorId = '';
  /** The last step of the newcomer funnel. */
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
  /** A battle is open, so tutorials that nobody must follow may show. */
  guide_for_unforce = false;
  /** The background of battles shows. */
  showBg = true;
  /** Every level of the boss challenge counts as passed. */
  isDebugPassBoss = false;
}
