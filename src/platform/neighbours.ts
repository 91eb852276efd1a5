import type { vq_common_user_userinfo } from './adapters/requests';

/** The share-or-video rule; the operations configuration and the start ask it. */
export interface ShareOrVideoRule {
  _init(): void;
  /** Milliseconds; 0 until the platform reports the player's last real share. */
  readonly lastTrueShareTime: number;
  shareFailType: number;
}

/** How the ad-free card may be used now. */
export interface PropUse {
  canUse: boolean;
  propId: number;
  useData: { useTime: number; useAllTime: number };
}

/**
 * What the platform layer asks of the game above it. Each owner puts itself in when it is built; until then the
 * empty answer comes at once.
 */
export interface Neighbours {
  login: {
    /** The session key of the game-server login; null after a reset. */
    getAtk(): string | null;
    /** The game-server login is done, with its tables. */
    readonly loginServerOver: boolean;
  };
  gameMgr: {
    /** Is the player still logged in on this device? Calls one of the two, or neither when play is barred. */
    checkIsLoginOut(proceed?: () => void, later?: () => void): void;
    getGameMode(): number;
    getRound(): number;
    /** The run's sunshine. */
    getJBNum(): number;
    checkCanUseProp(id: number): PropUse;
  };
  userMgr: {
    getTLServerData(): { maxPhysicalStrength: number; physicalStrengthAdRecoveryNum: number };
    readonly gmAddInviteCount: readonly vq_common_user_userinfo[];
    /** Rounds of the current run as text. */
    getReportRound2(): string;
    isPayLifeCard(): boolean;
    addVideoCountPerDay(): void;
    /** Tells the game server of a watched video; it raises the day's count when the server agrees. */
    addVideoCount_ForGuanYingHaoLi(): void;
    videoAward_videoCount: number;
    getPropNum(id: number): number;
    /** Shares given today in place of a failed video. */
    getNoVideoShareTime(): number;
    addNoViewShareTime(): void;
  };
  /** Where the WeChat player stands in the rotation of shares and videos. */
  videoLoop: {
    getExportData(): string;
    setExportData(text: string): void;
    resetExportData(): void;
  };
  activityTasks: {
    completeTask(type: number, count?: number): void;
  };
  reportMgr: {
    reportGameEvent(id: number, every: boolean, ...extra: (string | number)[]): void;
  };
  battle1v1: {
    reqSoloArenaSaveSunshineC2S(): void;
  };
  /** Opens a panel through the navigation. */
  showPanel(panel: { readonly prefabPath: string; readonly layerZIndex: number }, data: object): void;
}

export const neighbours: Neighbours = {
  login: { getAtk: () => '', loginServerOver: false },
  gameMgr: {
    checkIsLoginOut: (proceed) => proceed?.(),
    getGameMode: () => 0,
    getRound: () => 0,
    getJBNum: () => 0,
    checkCanUseProp: (id) => ({ canUse: true, propId: id, useData: { useTime: 0, useAllTime: 1 } }),
  },
  userMgr: {
    getTLServerData: () => ({ maxPhysicalStrength: 0, physicalStrengthAdRecoveryNum: 0 }),
    gmAddInviteCount: [],
    getReportRound2: () => '0',
    isPayLifeCard: () => false,
    addVideoCountPerDay() {},
    addVideoCount_ForGuanYingHaoLi() {},
    videoAward_videoCount: 0,
    getPropNum: () => 0,
    getNoVideoShareTime: () => 0,
    addNoViewShareTime() {},
  },
  videoLoop: { getExportData: () => '', setExportData() {}, resetExportData() {} },
  activityTasks: { completeTask() {} },
  reportMgr: { reportGameEvent() {} },
  battle1v1: { reqSoloArenaSaveSunshineC2S() {} },
  showPanel() {},
};
