import type { PanelRecord } from '../contracts';
import { BundleConfigs as B, type BundleName, PanelView } from './BundleConfigs';
import type { PanelData } from './PanelData';
import { PanelLayerEnum } from './PanelLayerEnum';

const { CachView, UnCachView } = PanelView;
const { SceneLayer, UILayer, PopLayer } = PanelLayerEnum;

type Flags = Pick<PanelRecord, 'isNeedOrder' | 'isCach' | 'isShowNotice'>;

// `never`: `PanelConfigs` below declares the data that each panel takes.
const record = (prefabPath: string, layerZIndex: number = PopLayer, flags: Flags = {}): PanelRecord<never> => ({
  prefabPath,
  layerZIndex,
  ...flags,
});
const plain = (bundle: BundleName, prefab: string, layer?: number, flags?: Flags) =>
  record(`${bundle}/prefabs/${prefab}`, layer, flags);
const cached = (bundle: BundleName, prefab: string, layer?: number, flags?: Flags) =>
  record(`${CachView}${bundle}/prefabs/${prefab}`, layer, flags);
const unCached = (bundle: BundleName, prefab: string, layer?: number, flags?: Flags) =>
  record(`${UnCachView}${bundle}/prefabs/${prefab}`, layer, flags);
const boot = (prefab: string, layer?: number) => record(`${B.mainbundleHalvex}/boot/${prefab}`, layer);

const records = {
  GameView_chanllenge: plain(B.resChanllenge, 'GameView_ChallengeBoss', UILayer, { isShowNotice: true }),

  bootPanel: boot('BootPanelPrefab', SceneLayer),
  ProtocolPanel: boot('ProtocolPrefab'),
  RealNameAuth: boot('RealNameAuth'),
  RealNameAuthDesc: boot('RealNameAuthDesc'),
  GameHealthAlerts: boot('GameHealthAlerts'),
  GameRechargeTips: boot('GameRechargeTips'),

  GameView: plain(B.resGameView, 'GameView', SceneLayer, { isShowNotice: true }),

  gameLoad: plain(B.resFirstLoad, 'gameLoad/gameLoad', PopLayer + 1),
  GuideNew: plain(B.resFirstLoad, 'Guid/GuidNew', PopLayer + 3, { isCach: true }),
  // Above lessons: the network may fail in the middle of one, and a question must be answered.
  nomalTipWIndow: plain(B.resFirstLoad, 'nomalTipWIndow/nomalTipWIndow', PopLayer + 5),

  pitayaAndGtgGet: record(`${B.resGameGuide}/game`),

  mainUiPanel: plain(B.MainUI, 'MainUI', SceneLayer, { isShowNotice: true }),

  gongGao: plain(B.ResPreLoad, 'gongGao/gongGao', PopLayer, { isNeedOrder: true }),

  debugPanel: plain(B.Zbug, 'ZbugPrefab', PopLayer + 5),
  lotteryDebug: plain(B.Zbug, 'LotteryDebug', PopLayer + 2),

  GameView_pvp: plain(B.pvp, 'GameView_pvp', SceneLayer),
  ruleWindow: plain(B.pvp, 'ruleWindow', PopLayer + 2),
  ruleWindow2: plain(B.pvp, 'ruleWindow2', PopLayer + 2),
  pvpRightPreview: plain(B.pvp, 'pvpRightPreview', PopLayer + 1, { isNeedOrder: true }),
  pvpDivisionUpgrade: plain(B.pvp, 'pvpDivisionUpgrade'),
  pvpTips: plain(B.pvp, 'PVPTips'),
  pvpMatch: plain(B.pvp, 'pipei'),
  JuJiZhiWangChoose: plain(B.pvp, 'JuJiZhiWangChoose'),
  chooseTalent: plain(B.pvp, 'chooseTalent', PopLayer + 2),
  emoji: plain(B.pvp, 'pvp_emoji', PopLayer + 2),

  GameView_worldBoss: plain(B.worldBoss, 'GameView_worldBoss', SceneLayer),
  worldBoss: plain(B.worldBoss, 'WorldBoss', UILayer),
  worldBoss_skillInfo: plain(B.worldBoss, 'WorldBoss_SkillInfo', PopLayer + 1),
  worldBossGameOver: plain(B.worldBoss, 'WorldBossGameOver', PopLayer + 1),
  worldBossAward: plain(B.worldBoss, 'WorldBoss_Award', PopLayer + 1),
  worldBossRank: plain(B.worldBoss, 'WorldBossRank', PopLayer + 1),

  Mowing: plain(B.Mowing, 'Mowing', PopLayer + 1),

  ClimbingTower: plain(B.ClimbingTower, 'climbingTower'),

  GameView_Test: plain(B.ResTestGame, 'TestGameView', SceneLayer),
  testSet: plain(B.ResTestGame, 'testSet/testSet'),

  GameView_Teach: plain(B.ResTeachGame, 'TeachGameView', SceneLayer),
  TeachResult: plain(B.ResTeachGame, 'TeachResult/TeachResult'),

  GameView_Tower: plain(B.ResTowerGame, 'TowerGameView', SceneLayer),
  towerBuffGot: plain(B.ResTowerGame, 'towerBuffGot/towerBuffGot'),
  BossArrive: plain(B.ResTowerGame, 'bosslx/BossArrive'),

  GameView_PeakQualifier: plain(B.ResPeakGame, 'GameView_PeakQualifier', SceneLayer),
  GameView_PeakFinals: plain(B.ResPeakGame, 'GameView_PeakFinals', SceneLayer),
  peakBattlePlaybackFight: plain(B.ResPeakGame, 'PeakBattlePlaybackFight'),

  GameView_1v1Prepare: plain(B.ResGame1v1, 'gameView/prepareGame1v1/GameView_1v1Prepare', SceneLayer),
  GameView_1v1Battle: plain(B.ResGame1v1, 'gameView/game1v1Battle/GameView_1v1Battle', SceneLayer),
  SoloRightPreview: plain(B.ResGame1v1, 'popWindow/soloRightPreview/SoloRightPreview', PopLayer + 1, {
    isNeedOrder: true,
  }),
  battleChooseTalent: plain(B.ResGame1v1, 'popWindow/battleChooseTalent/battleChooseTalent'),
  PlaybackFight_1v1Battle: plain(B.ResGame1v1, 'gameView/game1v1Battle/PlaybackFight_1v1Battle'),

  runeInfo: plain(B.ResRune, 'runeInfo', PopLayer + 5),
  runeBag: plain(B.ResRune, 'runeBag'),
  runeEquipt: plain(B.ResRune, 'runeEquipt'),
  runeDetail: plain(B.ResRune, 'runeDetail'),
  runeOperate: plain(B.ResRune, 'runeOperate'),
  runeOperateSelect: plain(B.ResRune, 'runeOperateSelect'),
  runeLevelUpSuccess: plain(B.ResRune, 'runeLevelUpSuccess'),
  runeLevelUpTip: plain(B.ResRune, 'runeLevelUpTip'),

  GameFight_Forever: plain(B.ResGameForeverFight, 'gameForeverFight', SceneLayer),

  arenaMain: plain(B.Game1v1Win, 'arenaMain/arenaMain', UILayer),

  pvpResult: plain(B.BundleArenaCommonWin, 'PVPResult', PopLayer + 1),
  PVPTips2: plain(B.BundleArenaCommonWin, 'PVPTips2', PopLayer + 1),
  pvpTips3: plain(B.BundleArenaCommonWin, 'PVPTips3', PopLayer + 1),

  cardFight1: plain(B.CardFight, 'cardFight1', PopLayer + 1),
  cardFight2: plain(B.CardFight, 'cardFight2', PopLayer + 1),

  miniGameMain: plain(B.MiniGameMain, 'miniGameMain', PopLayer + 1),

  gameOver: cached(B.ResGameCash1, 'gameOver/gameOver', PopLayer + 1),
  perfectView: cached(B.ResGameCash1, 'perfect/perfectView', PopLayer + 1),
  rightPreview: cached(B.ResGameCash1, 'rightPreview/rightPreview', PopLayer + 1, { isNeedOrder: true }),
  lookAtRight: cached(B.ResGameCash1, 'lookAtRight/lookAtRight'),

  commonGotTips: cached(B.ResMainCash0, 'commonGotTips/commonGotTips', PopLayer + 5, { isNeedOrder: true }),
  CommonChosePlantPopup: cached(B.ResMainCash0, 'CommonChosePlantPopup/CommonChosePlantPopup', PopLayer + 5),

  getTL: cached(B.ResMainCash1, 'getTL/getTL', PopLayer + 2),
  commonDialog: cached(B.ResMainCash1, 'commonDialog/commonDialog', PopLayer + 10, { isNeedOrder: true }),
  commonRuleTips: cached(B.ResMainCash1, 'commonRuleTips/commonRuleTips', PopLayer + 5),
  commonItemInfo: cached(B.ResMainCash1, 'commonItemInfo/commonItemInfo', PopLayer + 2),
  commonPlantInfo: cached(B.ResMainCash1, 'commonPlantInfo/commonPlantInfo', PopLayer + 5),
  CommonCardDetails: cached(B.ResMainCash1, 'CommonCardDetails/CommonCardDetails', PopLayer + 5),

  cultivateNew: cached(B.ResMainCash2, 'Cultivate/CultivateNew', UILayer),
  cultivateUnlockProps: cached(B.ResMainCash2, 'Cultivate/cultivateUnlockProps'),
  task: cached(B.ResMainCash2, 'Task/Task'),
  luanDouPayLevel: cached(B.ResMainCash2, 'luanDouPayLevel/luanDouPayLevel'),
  luanDouPayBook: cached(B.ResMainCash2, 'luanDouPayBook/luanDouPayBook', PopLayer + 1),
  luanDouPreview: cached(B.ResMainCash2, 'luanDouPreview/luanDouPreview'),
  taskReward: cached(B.ResMainCash2, 'Task/TaskReward'),
  taskComplete: cached(B.ResMainCash2, 'Task/taskComplete', PopLayer + 6),
  dispatch: cached(B.ResMainCash2, 'Dispatch/Dispatch', UILayer),
  dispatchRewardQuick: cached(B.ResMainCash2, 'Dispatch/dispatchRewardQuick'),
  dispatchSelectPlant: cached(B.ResMainCash2, 'Dispatch/dispatchSelectPlant'),
  GameFighting_dispatch: cached(B.ResMainCash2, 'Dispatch/GameFighting_dispatch'),
  dispatchRewardShow: cached(B.ResMainCash2, 'Dispatch/dispatchRewardShow'),

  mail: cached(B.ResMainCash3, 'mail/mail', PopLayer + 1),
  trophyReward: cached(B.ResMainCash3, 'trophyReward/TrophyReward', UILayer),
  enoughView: cached(B.ResMainCash3, 'enough/enoughView'),

  drawCard: cached(B.ResMainCash4, 'drawCard/DrawCard', UILayer),
  drawCardChoosePopup: cached(B.ResMainCash4, 'drawCard/DrawCardChoosePopup', PopLayer + 1),
  drawCardBoxPopup: cached(B.ResMainCash4, 'drawCard/DrawCardBoxPopup', PopLayer + 1),
  drawCardPoolPreview: cached(B.ResMainCash4, 'drawCard/DrawCardPoolPreview', PopLayer + 1),
  drawCardResult: cached(B.ResMainCash4, 'drawCard/DrawCardResult'),

  RecommonPlantActivity: cached(B.ResUnCash29_halvex, 'recommonPlantActivity/RecommonPlantActivity'),
  chapterGifts: cached(B.ResUnCash29_halvex, 'chapterGifts/chapterGifts'),

  gameSettingPanel: unCached(B.ResUnCash1, 'Setting/Setting'),
  gameGroupWindow: unCached(B.ResUnCash1, 'gameGroupWindow/gameGroupWindow', PopLayer + 2),
  contactButtonWindow: unCached(B.ResUnCash1, 'gameGroupWindow/contactButtonWindow', PopLayer + 2),
  groupOpenActive: unCached(B.ResUnCash1, 'groupOpenActive/groupOpenActive'),
  DiscountPopup: unCached(B.ResUnCash1, 'DiscountPopup/DiscountPopup'),
  levelUp: unCached(B.ResUnCash1, 'levelup/levelup'),
  GiftCode: unCached(B.ResUnCash1, 'Setting/giftCode'),
  GameClub: unCached(B.ResUnCash1, 'gameGroupWindow/gameClub'),

  videoExport: unCached(B.ResUnCash2, 'videoExport/videoExport', PopLayer + 5),
  gba: unCached(B.ResUnCash2, 'gba/Gba', UILayer),
  gbaGroup: unCached(B.ResUnCash2, 'gbaGroup/gbaGroup', PopLayer + 1),
  gbaVideo: unCached(B.ResUnCash2, 'gbaVideo/gbaVideo', PopLayer + 1),
  invite: unCached(B.ResUnCash2, 'Invite/Invite', PopLayer + 1, { isNeedOrder: true }),

  adventure: unCached(B.ResUnCash3, 'adventure/Adventure', UILayer),
  advChooseCardPopup: unCached(B.ResUnCash3, 'adventure/AdvChooseCardPopup'),
  usePropCard: unCached(B.ResUnCash3, 'usePropCard/usePropCard', PopLayer + 1),
  reLifeOfgetLifeCard: unCached(B.ResUnCash3, 'usePropCard/reLifeOfgetLifeCard', PopLayer + 1),
  useAdCard: unCached(B.ResUnCash3, 'usePropCard/useAdCard', PopLayer + 2),
  mapChoose: unCached(B.ResUnCash3, 'mapChoose/mapChoose', PopLayer + 1),
  propPack: unCached(B.ResUnCash3, 'propPack/propPack', PopLayer + 1),

  buffView: unCached(B.ResUnCash4, 'Buff/buffView', PopLayer, { isNeedOrder: true }),
  enterForever: unCached(B.ResUnCash4, 'enterForever/enterForever', PopLayer + 1),
  rewardShow: unCached(B.ResUnCash4, 'rewardShow/rewardShow', PopLayer + 1),
  buffUnlockView: unCached(B.ResUnCash4, 'Buff/buffUnlockView', PopLayer + 1),
  enterForeverRule: unCached(B.ResUnCash4, 'enterForever/enterForeverRule', PopLayer + 1),

  leaderboards: unCached(B.ResUnCash5, 'Leaderboards/Leaderboards'),
  cultivateInfo: unCached(B.ResUnCash5, 'cultivateInfo/cultivateInfo', UILayer),
  cultivatePromotion: unCached(B.ResUnCash5, 'cultivateInfo/cultivatePromotion'),
  cultivateStarInfo: unCached(B.ResUnCash5, 'cultivateInfo/cultivateStarInfo', PopLayer + 1),
  cultivateProficiency: unCached(B.ResUnCash5, 'cultivateInfo/cultivateProficiency', PopLayer + 1),
  cultivateUpgradeTip: unCached(B.ResUnCash5, 'cultivateInfo/cultivateUpgradeTip'),

  teamEditorChoose: unCached(B.ResUnCash6, 'teamEditor/teamEditorChoose', UILayer),
  teamEditorEdit: unCached(B.ResUnCash6, 'teamEditor/teamEditorEdit', UILayer),
  teamEditReplaceTip: unCached(B.ResUnCash6, 'teamEditor/teamEditReplaceTip'),

  sevenAdventure: unCached(B.ResUnCash7, 'sevenAdventure/sevenAdventure'),
  teachPant: unCached(B.ResUnCash7, 'teachPant/teachPant'),
  sevenGo: unCached(B.ResUnCash7, 'sevenAdventure/sevenGo', PopLayer + 1),

  pvpNewSeason: unCached(B.ResUnCash8, 'pvpNewSeason/pvpNewSeason'),
  pvpInviteBook: unCached(B.ResUnCash8, 'pvpInviteBook/pvpInviteBook'),
  pvpSoloInviteBook: unCached(B.ResUnCash8, 'pvpInviteBook/pvpSoloInviteBook'),
  WorldBossInvite: unCached(B.ResUnCash8, 'worldBossInvite/WorldBossInvite'),
  towerInvite: unCached(B.ResUnCash8, 'towerInvite/towerInvite'),
  peakInvite: unCached(B.ResUnCash8, 'pvpInviteBook/peakInvite'),

  getDiamond: unCached(B.ResUnCash9, 'qirishiping'),
  sevenDaysAwardTips: unCached(B.ResUnCash9, 'TC', PopLayer + 1),

  normalCardPopup: unCached(B.ResUnCash10, 'NormalCardPopup'),
  lifetime: unCached(B.ResUnCash10, 'lifetime'),
  optionalPlant: unCached(B.ResUnCash10, 'optionalPlant'),

  firstCharge: unCached(B.ResUnCash11, 'firstPay/FirstCharge', PopLayer + 1),
  firstChargeChoosePopup: unCached(B.ResUnCash11, 'firstPay/FirstChargeChoosePopup', PopLayer + 1),
  GenrePackage: unCached(B.ResUnCash11, 'Package/genrePackage'),
  growup: unCached(B.ResUnCash11, 'growup/growup'),

  OnePricePack: unCached(B.ResUnCash12, 'OnePricePack/OnePricePack'),
  GotPlantNewPlayer: unCached(B.ResUnCash12, 'GotPlantNewPlayer/GotPlantNewPlayer'),
  multiPlayerCompetition: unCached(B.ResUnCash12, 'multiPlayerCompetition/multiPlayerCompetition'),
  multiPlayerCompetitionContent: unCached(B.ResUnCash12, 'multiPlayerCompetition/multiPlayerCompetitionContent'),
  newPlayerTaskNew: unCached(B.ResUnCash12, 'newPlayerTask/newPlayerTaskNew'),

  rechargeActivity: unCached(B.ResUnCash13, 'RechargeActivity/RechargeActivity'),
  fightDetail: unCached(B.ResUnCash13, 'fightDetail/fightDetail', PopLayer + 1),
  buyGiftPopover: unCached(B.ResUnCash13, 'RechargeActivity/buyGiftPopover'),

  TeachMain: unCached(B.ResUnCash14, 'teachMain/teachMain'),

  plantAscendBuy: unCached(B.ResUnCash15, 'plantAscendBuy/plantAscendBuy'),

  timeLimitActivity: unCached(B.ResUnCash16, 'timeLimitActivity/timeLimitActivity'),
  continuousRecharge: unCached(B.ResUnCash16, 'continuousRecharge/ContinuousRecharge', PopLayer + 1),
  tigerSlots: unCached(B.ResUnCash16, 'tigerSlots/TigerSlots'),

  welfareCenter: unCached(B.ResUnCash17, 'welfareCenter/welfareCenter'),
  sevenView: unCached(B.ResUnCash17, 'sevenSign/SevenView'),

  plantAscendHelp: unCached(B.ResUnCash18, 'plantAscendHelp/PlantAscendHelp'),
  shipmasterTreasure: unCached(B.ResUnCash19, 'shipmasterTreasure/ShipmasterTreasure'),
  TenWin: unCached(B.ResUnCash22, 'tenWin/TenWin'),
  levelPackage: unCached(B.ResUnCash20, 'levelPackage/LevelPackage'),
  sevenDayGift: unCached(B.ResUnCash20, 'sevenDayGift/SevenDayGift'),
  GbaGifts: unCached(B.ResUnCash21, 'GbaGifts/GbaGifts'),

  AgainTenAward: unCached(B.ResUnCash22, 'againTenAward/AgainTenAward', PopLayer + 1),

  CopyActivityEntrance: unCached(B.ResUnCash23, 'CopyActivityEntrance/CopyActivityEntrance', UILayer),

  groupTeach: unCached(B.ResUnCash24, 'groupTeach/groupTeach'),

  meleeRankActivity: unCached(B.ResUnCash25, 'meleeRankActivity/meleeRankActivity'),
  MeleeLuandouRank: unCached(B.ResUnCash25, 'meleeRankList/MeleeLuandouRank'),
  MeleePvpRank: unCached(B.ResUnCash25, 'meleeRankList/MeleePvpRank'),
  MeleeTowerRank: unCached(B.ResUnCash25, 'meleeRankList/MeleeTowerRank'),
  MeleeSoloRank: unCached(B.ResUnCash25, 'meleeRankList/MeleeSoloRank'),
  MeleeWeekGifts: unCached(B.ResUnCash25, 'meleeWeekGifts/MeleeWeekGifts'),
  MeleeGatePass: unCached(B.ResUnCash25, 'meleeGatePass/MeleeGatePass'),
  MeleeRankRewardTip: unCached(B.ResUnCash25, 'meleeRankRewardTip/MeleeRankRewardTip'),
  RisingStarEnd: unCached(B.ResUnCash25, 'risingStarPopup/RisingStarEnd'),
  RisingStarStart: unCached(B.ResUnCash25, 'risingStarPopup/RisingStarStart'),
  RisingStarActivity: unCached(B.ResUnCash25, 'risingStar/RisingStarActivity'),
  RisingStarReward: unCached(B.ResUnCash25, 'risingStar/RisingStarReward'),
  RisingStarRank: unCached(B.ResUnCash25, 'risingStar/RisingStarRank'),
  RisingWeekStart: unCached(B.ResUnCash25, 'risingStarPopup/RisingWeekStart'),

  RuneActivity: unCached(B.ResUnCash26, 'RuneActivity/RuneActivity'),
  RunePreview: unCached(B.ResUnCash26, 'RuneActivity/RunePreview'),
  RuneLucky: unCached(B.ResUnCash26, 'RuneActivity/RuneLucky'),
  RuneTask: unCached(B.ResUnCash26, 'RuneActivity/RuneTask'),
  ChoseRunePopup: unCached(B.ResUnCash26, 'RuneActivity/ChoseRunePopup', PopLayer, { isNeedOrder: true }),

  towerGameResult: unCached(B.ResUnCash27, 'towerGameResult/towerGameResult'),
  towerRoundResult: unCached(B.ResUnCash27, 'towerRoundResult/towerRoundResult'),

  luanDouBook: unCached(B.ResUnCash28, 'luandouBook/LuandouBook'),
  ValuableBookEntrance: unCached(B.ResUnCash28, 'ValuableBookEntrance'),
  MotaBook: unCached(B.ResUnCash28, 'motaBook/MotaBook'),
  MotaBookTc: unCached(B.ResUnCash28, 'motaBook/MotaBookTc'),
  ChallengeBossBook: unCached(B.ResUnCash28, 'challengeBossBook/ChallengeBossBook', UILayer),

  peakBattleActivity: unCached(B.ResUnCash29, 'PeakBattleActivity', UILayer),
  peakBattleList: unCached(B.ResUnCash29, 'PeakBattleList'),
  peakBattleInfo: unCached(B.ResUnCash29, 'PeakBattleInfo'),
  peakBattleRank: unCached(B.ResUnCash29, 'PeakBattleRank'),
  peakBattleRewardShow: unCached(B.ResUnCash29, 'PeakBattleRewardShow'),
  peakFinalsResult: unCached(B.ResUnCash29, 'PeakFinalsResult'),
  peakBattleEndRank: unCached(B.ResUnCash29, 'PeakBattleEndRank'),

  peakBattleNotice: unCached(B.ResUnCash30, 'PeakBattleNotice'),
  peakBattleEndRewardTip: unCached(B.ResUnCash30, 'peakBattleEndRewardTip'),
  PeakBattleNoticeTip: unCached(B.ResUnCash30, 'PeakBattleNoticeTip'),
  peakBattleNoticeStart: unCached(B.ResUnCash30, 'PeakBattleNoticeStart'),

  optionalCompensation: unCached(B.ResUnCash31, 'OptionalCompensation'),
  FeadBack: unCached(B.ResUnCash31, 'FeadBack'),
  FeadBackChoose: unCached(B.ResUnCash31, 'FeadBackChoose'),
  FeadBackChatHistory: unCached(B.ResUnCash31, 'FeadBackChatHistory'),
  FeadBackChat: unCached(B.ResUnCash31, 'FeadBackChat'),
  vipCustomerService: unCached(B.ResUnCash31, 'VipCustomerService'),

  mall: unCached(B.ResUnCash32, 'mall/Mall', PopLayer, { isCach: true }),
  mallCustomPopup: unCached(B.ResUnCash32, 'mall/MallCustomPopup'),
  mallPayPlant: unCached(B.ResUnCash32, 'mall/MallPayPlant'),
  mallPayPlanted: unCached(B.ResUnCash32, 'mall/MallPayPlanted'),
  mallPayProp: unCached(B.ResUnCash32, 'mall/MallPayProp'),
  mallPaySkin: unCached(B.ResUnCash32, 'mall/MallPaySkin', PopLayer + 1),
  mallCardAward: unCached(B.ResUnCash32, 'mall/MallCardAward'),

  BlindBox: unCached(B.bundle_halvex33, 'BlindBox'),

  AvatarFrame: unCached(B.AvatarFrame, 'AvatarFrame'),

  pvpGatePass: unCached(B.pvpPopWindow, 'PVPGatePass'),
  soloGatePass: unCached(B.pvpPopWindow, 'SoloGatePass'),
  pvpGatePassPay: unCached(B.pvpPopWindow, 'PVPGatePassPay'),
  soloGatePassPay: unCached(B.pvpPopWindow, 'SoloGatePassPay'),
  pvpGatePassChoosePopup: unCached(B.pvpPopWindow, 'PVPGatePassChoosePopup'),
  pvpGatePassLevel: unCached(B.pvpPopWindow, 'PVPGatePassLevel'),
  pvpMall: unCached(B.pvpPopWindow, 'PVPMall'),
  pvpMallChoosePopup: unCached(B.pvpPopWindow, 'PVPMallChoosePopup'),
  pvpMallCardPoolPreview: unCached(B.pvpPopWindow, 'PVPMallCardPoolPreview'),
  pvpMallDrawCardResult: unCached(B.pvpPopWindow, 'PVPMallDrawCardResult'),
  pvpLevelAward: unCached(B.pvpPopWindow, 'PVPLevelAward'),
  pvpAward: unCached(B.pvpPopWindow, 'PVPAward', PopLayer + 1),

  pvpView: unCached(B.pvpPopMain, 'zhujiemian', UILayer),
  pvpMyRank: unCached(B.pvpPopMain, 'PVPMyRank'),
  pvpRank: unCached(B.pvpPopMain, 'PVPRank'),
  soloRank: unCached(B.pvpPopMain, 'SoloRank', UILayer),
  talentMap: unCached(B.pvpPopMain, 'talentMap', PopLayer + 2),

  towerHomePage: unCached(B.TowerMain, 'homePage/Tower_HomePage', UILayer),
  towerShop: unCached(B.TowerMain, 'towerShop/towerShop'),
  ShopEntrance: unCached(B.TowerMain, 'ShopEntrance/ShopEntrance', UILayer),
  AssistInFightingPlants: unCached(B.TowerMain, 'AssistInFightingPlants/AssistInFightingPlants'),
  quickWipe: unCached(B.TowerMain, 'quickWipe/quickWipe'),
  AssistInFightingPlantsSkills: unCached(B.TowerMain, 'AssistInFightingPlants/AssistInFightingPlantsSkills'),

  towerMarkTip: unCached(B.TowerPopWin, 'towerMarkTip/towerMarkTip'),
  towerBuffTip: unCached(B.TowerPopWin, 'TowerBuffTip/TowerBuffTip'),
  towerMark: unCached(B.TowerPopWin, 'TowerBuffTip/TowerMark'),
  towerMarkDetail: unCached(B.TowerPopWin, 'towerMarkDetail/towerMarkDetail'),
  TowerRuneShopInfo: unCached(B.TowerPopWin, 'TowerRuneShopInfo/TowerRuneShopInfo'),
  towerBossMessage: unCached(B.TowerPopWin, 'TowerBossMessage/TowerBossMessage'),
  towerRankTip: unCached(B.TowerPopWin, 'towerRankTip/towerRankTip'),

  ttRewardWindow: unCached(B.TTWindow, 'ttRewardWindow'),

  prepareMain: unCached(B.Bundle1v1Window, 'prepareMain/prepareMain', UILayer),
  enterLineup: unCached(B.Bundle1v1Window, 'enterLineup/EnterLineup'),
  MateGame1v1: unCached(B.Bundle1v1Window, 'mateGame1v1/MateGame1v1'),

  playBackListPanel: unCached(B.Bundle1v1Pop, 'playBackListPanel/playBackListPanel'),
  game1v1TalentMap: unCached(B.Bundle1v1Pop, 'game1v1Talent/Game1v1TalentMap'),
  game1v1TalentUpLevel: unCached(B.Bundle1v1Pop, 'game1v1Talent/Game1v1TalentUpLevel'),
  LevelAward1v1: unCached(B.Bundle1v1Pop, 'levelAward1v1/LevelAward1v1'),
  SoloAward: unCached(B.Bundle1v1Pop, 'soloAward/SoloAward'),
  seasonTrip: unCached(B.Bundle1v1Pop, 'seasonTrip/SeasonTrip'),

  totalTopUp: unCached(B.BundleTotalTopUp, 'TotalTopUp'),
  TotalTopUpTotalCom: unCached(B.BundleTotalTopPage, 'TotalTopUpTotalCom'),

  rechargeBuyGift: unCached(B.BundleRechargeBuyGift, 'RechargeBuyGift'),

  RechargePreview: unCached(B.BundleRecharge, 'RechargePreview'),
  RechargeLucky: unCached(B.BundleRecharge, 'RechargeLucky'),
  RechargeTotal: unCached(B.BundleRecharge, 'RechargeTotal'),
  RechargeDiscount: unCached(B.BundleRecharge, 'RechargeDiscount'),
  RechargeTask: unCached(B.BundleRecharge, 'RechargeTask'),

  gageTask1: unCached(B.BundleChallenge, 'gageTask/GageTask1', UILayer),
  GageTaskBossInfo: unCached(B.BundleChallenge, 'gageTaskBossInfo/GageTaskBossInfo'),
  GageRank: unCached(B.BundleChallenge, 'gageRank/GageRank'),
  GageMarket: unCached(B.BundleChallenge, 'gageMarket/GageMarket', UILayer),
  GageMarketFilter: unCached(B.BundleChallenge, 'gageMarketFilter/GageMarketFilter'),
  GageChoosePlant: unCached(B.BundleChallenge, 'gageChoosePlant/GageChoosePlant'),
  GageChoosePlantListing: unCached(B.BundleChallenge, 'gageChoosePlant/GageChoosePlantListing'),
  GageChoosePop: unCached(B.BundleChallenge, 'gageChoosePop/GageChoosePop'),

  NewYearActivity: unCached(B.BundleNewYearActivity, 'NewYearActivity'),
};

export type PanelName = keyof typeof records;

type DataOf<K> = K extends keyof PanelData ? PanelData[K] : unknown;

/** Every panel of the game, with the type of its data. */
export const PanelConfigs: { readonly [K in PanelName]: PanelRecord<DataOf<K>> } = records;
