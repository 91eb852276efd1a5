import { BundleConfigs as B } from '../panels/BundleConfigs';

/** The path of one of the tutorial's small stories. */
export const lesson = <N extends string>(name: N) => `${B.resFirstLoad}/prefabs/Guid/guidePic/pics/${name}` as const;

/** Paths of all prefabs that are loaded by their path; panels have records in `PanelConfigs` instead. */
export const prefabs = {
  block: `${B.resFirstLoad}/prefabs/block/block`,
  blockSpinner: `${B.ResComm}/prefabs/block/loadq`,

  commonAni: `${B.ResPreLoad}/prefabs/commonAni/commonAni2`,
  commonAni2: `${B.ResPreLoad}/prefabs/commonAni2/commonAni2`,
  commonAni3: `${B.ResPreLoad}/prefabs/commonAni3/commonAni3`,
  commonAni5: `${B.ResPreLoad}/prefabs/commonAni5/commonAni5`,

  notice: `${B.ResComm}/prefabs/notice/notice`,
  noticeItem: `${B.ResComm}/prefabs/notice/noticeItem`,
  broadcast: `${B.ResComm}/prefabs/notice/broadcast`,

  starCom: `${B.resFirstLoad}/prefabs/starCom`,
  rewardItemNew: `${B.ResPreLoad}/prefabs/rewardItem/rewardItemNew`,
  jbShowEff1: `${B.ResLaterLoad}/prefabs/eff/jbShowEff1`,

  game: `${B.resGameView}/prefabs/game`,
  game_pvp: `${B.pvp}/prefabs/game_pvp`,
  game_ChallengeBoss: `${B.resChanllenge}/prefabs/game_ChallengeBoss`,
  game_PeakFinals: `${B.ResPeakGame}/prefabs/game_PeakFinals`,
  game_PeakQualifier: `${B.ResPeakGame}/prefabs/game_PeakQualifier`,
  Game_worldBoss: `${B.worldBoss}/prefabs/Game_worldBoss`,
  game_1v1Battle: `${B.ResGame1v1}/prefabs/gameView/game1v1Battle/game_1v1Battle`,
  game_1v1Prepare: `${B.ResGame1v1}/prefabs/gameView/prepareGame1v1/game_1v1Prepare`,
  TowerGame: `${B.ResTowerGame}/prefabs/TowerGame`,
  GameMap1: `${B.resGameMap}/prefabs/GameMap1`,
  GameMap2: `${B.resGameMap}/prefabs/GameMap2`,
  GameMap3: `${B.resGameMap}/prefabs/GameMap3`,
  GameMap6: `${B.resGameMap}/prefabs/GameMap6`,

  guideFood: lesson('daoju'),
  guideBuy: lesson('goumaijingling'),
  guideMerge: lesson('hecheng'),
  guideSell: lesson('maichu'),
  guideTier: lesson('pinjie'),
  guideTenWins: lesson('shisheng'),
  guidePeach: lesson('ycttl'),

  hotUpdateNode: 'hotUpdate/prefabs/hotUpdateNode',
  updateTips: 'hotUpdate/prefabs/updateTips',
} as const;

export type PrefabPath = (typeof prefabs)[keyof typeof prefabs];
