import type { Node } from '#engine';
import type { MarketFilterEntry } from '#src/enums/market';
import type { RoundResult } from '#src/enums/RoundResult';
import type { RentalCardRecord } from '#src/network/messages/requests/bossChallengeLease';
import type { ResMsg, SyncBattleLineup } from '#src/network/proto/messages';
import type { ExportData } from '#src/platform/promotions/ExportData';
import type { RedPoints } from './RedPoints';
import type { SpareEvents } from './spareEvents';

/** How a round ended for the player. */
export interface RoundEnd {
  /** Lives that the round costs. */
  failLose?: number;
  type?: RoundResult;
  waitTime?: number;
  /** Ranked rooms only: the board as it stood. */
  teamArr?: unknown[];
}

export interface ReadyState {
  isLeft: boolean;
  prepare: boolean;
  userID: string;
}

/**
 * Every event of the main bus with its payload; a misspelt name or a wrong argument does not compile.
 * Socket messages travel on the same bus: their module merges them into this interface.
 * A feature that owns a record given here as `unknown` puts its own type in its place.
 */
export interface GameEvents extends SpareEvents {
  // Start, panels and platform
  CONFIG_INIT_OVER: [];
  SocketConnect: [];
  /** The server can be reached again: code that got no answer meanwhile asks once more. */
  ServerIsBack: [];
  BootAniOver: [];
  OrderWinHide: [];
  /** A panel has come to the top, and may cover others. */
  PanelOnTop: [];
  backMain: [];
  MainUI: [];
  showWXRankBtn: [];
  hideWXRankBtn: [];
  onCloseCommonGotTips: [];
  CloseCommonGotTips: [];
  showOpenBoxData: [box: { type: number; arr: unknown[] }];
  GameClubStatusUpdate: [];
  UseADCard: [];
  CustomAdOk: [scene: number];
  CustomAdFail: [scene: number, time?: number];
  CustomAdClose: [scene: number];
  CustomAdHide: [scene: number];
  CustomAdViewShow: [request: ExportData];
  CustomAdViewHide: [request: ExportData];

  // Player record
  OnUserCoinChange: [];
  OnUserGoldSeed: [];
  OnPvpGold: [];
  OnUserTLChange: [];
  skinChip: [];
  diamonds: [];
  DiamondDrawTicket: [];
  UserExpChange: [];
  UserRunExpChange: [];
  Item_Data_Update: [];
  rankScoreChange: [];
  /** The count-down to the next stamina point: hours, minutes, seconds. */
  updateTlTime: [text: string];
  updateAvatarFrame: [];
  PlayerGetNewHeadBox: [];
  VideoTotalUpdate: [];

  // Lobby and cultivation
  OnUpdateRedPot: [changed: RedPoints];
  UnlockBuffCardRedPoint: [];
  runeRedPoint: [];
  updateVipRedPoint: [];
  GrowupRedPoint: [rewardsNotReceived: boolean];
  OnInvitePlayer: [];
  OnGbaHide: [];
  onTeamChange: [];
  TeamItemTouch: [widget: object];
  Card_Upgrade: [plant: unknown];
  Card_GetUpudate: [];
  /** The "new" marks of plants have changed or were seen. `plantId` is the plant whose mark was removed, if one was. */
  CultivateNewUpdate: [plantId?: number];
  CultivateSkinUpdate: [plantId: number];
  UpdatePlantProficiency: [plantId?: number];
  GetPlantSkin: [];
  MHTGUIDECLOSE: [];
  UpdateMailState: [];
  UpdateDrawCardBoxShow: [];
  CloseGetDiamondPanel: [];
  CurrencyToMall: [];
  SevenDaysVideoAwards_Update: [];
  updatePveDailyRewardData: [];
  updateOptionalCompensationData: [];

  // Prepare phase and fight
  GAMEOPEN_ANI_OVER: [];
  GAMELOCAL_INIT_OVER: [state?: { backMainInit: boolean }];
  /** Lives, sunshine or the round have changed. `sunshineBy` says by how much, if it is sunshine. */
  BasicChange: [sunshineBy?: number];
  onResetClose: [];
  PlantToMain: [];
  OnPlantLevelUp: [];
  FreeBuyFoodBuff: [];
  FREESTATECHANGE: [];
  WindowWatchRight: [paid: boolean];
  /** The offer to scout has closed. `icon` is a copy of its scout, which then flies to the scout button. */
  LookClose: [icon: Node];
  OnRightPlantTouch: [unit: object, touch: object];
  /** Both rows of the fight that newcomers watch can be seen. */
  FirstFightReady: [];
  FightOver: [result: RoundEnd];
  UpdateVideoAwardEntrance: [];
  UpdateNewPlayer: [];
  TeachGamePlayTask: [progress: { lv: number; num: number }];

  // Ranked room
  PVP_CloseGameView_pvp: [roomIsGone?: boolean];
  PVP_SKILLTIMEOVER: [skill: { time: number; data: unknown }];
  PVP_KilledEnemy: [];
  pvpGamePassRewardsNotReceived: [];
  pvpRewardsNotReceived: [];

  // Matches of two

  /** The match has moved on: listeners ask for its state. `isFight`: the server has told that a fight begins. */
  DuelMoved: [isFight?: boolean];
  /** One of the two players is ready, or isn't any more. */
  DuelReady: [];

  // Arena, one against one
  Game1v1Battle_GiveUp: [byRival: boolean];
  Game1v1LineupChooseMatchTeamUpdate: [];
  Game1v1TalentDataUpdate: [];
  onGamePlayTime: [secondsLeft: number];
  SoloLevelAwardReceived: [];
  SoloGamePassRewardsNotReceived: [];

  // Peak tournament
  PeakBattleStateChange: [];
  PreliminaryLineupDataUpdate: [];
  PreliminaryResultDataUpdate: [];
  Peak_UpdateReadyState: [state: ReadyState];
  updateSyncBattleLineup: [rows: SyncBattleLineup];
  WordBarrageItemPush: [message: ResMsg];
  WordBarrageChatRoomPush: [message: ResMsg];

  // Tower, world boss and boss challenge
  TowerNextFloor: [];
  /** The rewards of a tower boss have arrived, after the climb had gone on. */
  TowerResultLate: [];
  towerReset: [];
  towerHelpPlantChange: [];
  resetTowerShopData: [];
  Update_Tower_CostYg: [];
  towerPassRewardsNotReceived: [];
  towerPassTaskFinsh: [];
  UpdateWorldBossHarm: [myHarm: number];
  UpdateWorldBossHp: [];
  /** Emitted once a second; `endTime` is server time in milliseconds. */
  UpdateWorldBossCountDown: [boss: { endTime: number; isPlaying: boolean }];
  WorldBossClose: [];
  ChallengeBossGetReward: [];
  ChallengeBossFilter: [entries: readonly MarketFilterEntry[]];
  ChoosePlantListingUpdate: [listing: RentalCardRecord | null];
  ChallengeBossBorrowPlant: [];
  ChallengeBossSubscribePlant: [];

  // Activities and purchases
  OnPayBook: [reply: unknown];
  MoneyBuyChange: [price: number];
  LotteryChange: [];
  RechargeActivityToToggleIndex: [page: number];
  limitActivityBlockAll: [blocked: boolean];
  WelfareCenterActivityUpdateData: [activity: number];
  /** What pages show may be out of date: a new day has begun, or something was bought on a page that has closed. */
  TransskyUpdate: [];
  meleeRankActivityClose: [];
  UpdateRecommonActivityCountDown: [packs: { hasGift: boolean }];
  CloseRecommonActivity: [];
  updateRisingStarStatus: [mayPop: boolean];
  NewYearRedPointUpdate: [];
}

/** The events of the small second bus, `EventMgr`: at most one value each. */
export interface LoginEvents {
  NET_DATAOK: [];
  RES_LOADINGOVER: [];
  REAL_NAME_AUTH_SUCCESS: [];
  DispatchPlant: [dispatchType: number];
}
