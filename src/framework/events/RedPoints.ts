export type RedPointKey =
  | 'avatarFrameRed'
  | 'ChallengeBossBookRed'
  | 'cardBook'
  | 'dispatch'
  | 'firstCharge'
  | 'gameClub'
  | 'gba'
  | 'genrePack'
  | 'invite'
  | 'levelPackage'
  | 'limitTimeActivity'
  | 'luanDouBook'
  | 'mall'
  | 'meleeRankRed'
  | 'mtoaBookRed'
  | 'newPlayerTask'
  | 'online'
  | 'pvpGatePassRed'
  | 'rechargeActivity'
  | 'sevenAdventure'
  | 'sign'
  | 'soloGatePassRed'
  | 'task'
  | 'teachLv'
  | 'towerShopRuneRed'
  | 'trophy'
  | 'worldBoss';

/** The red points that changed; a listener ignores the keys that aren't its own. */
export type RedPoints = Partial<Record<RedPointKey, boolean>> & {
  /** Beside `sign`: the sign-in record. */
  carryData?: unknown;
};
