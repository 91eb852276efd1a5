import { wait } from '#engine';
import { CHALLENGEMODE, ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { formatSeconds } from '#src/framework/text/numbers';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PeakBattleMgr } from '../tournament/PeakBattleMgr';
import { peakCaption } from '../tournament/peakCaption';
import { TowerGameMgr } from '../tower/TowerGameMgr';
import { WorldBossMgr } from '../worldBoss/WorldBossMgr';
import type { ChallengeEntry } from './ChallengeEntry';

const TOWER_OPENS_MS = 1000;

const worldBoss = (): WorldBossMgr => WorldBossMgr.Inst;
const tower = (): TowerGameMgr => TowerGameMgr.INST;

/** The hub stays below the tower's page for a moment, until that has opened. */
async function enterTower(leave: () => void): Promise<void> {
  const isThere = await new Promise<boolean>((shown) => tower().goTowerHoemPage(shown));
  if (!isThere) return;
  await wait(TOWER_OPENS_MS);
  leave();
}

const hardBoss = (): number => gg.userMgr.getChanllengeLv(CHALLENGEMODE.hard);

const pictures = 'resMainUI/textures/mode';

/** The modes of the hub, from left to right. */
export const entries: readonly ChallengeEntry[] = [
  {
    name: 'worldBoss',
    caption: '世界BOSS',
    picture: `${pictures}/worldBoss`,
    ground: [0xff9d7a, 0xd6452f],
    feature: ProStuck.World_Boss,
    panel: PanelConfigs.worldBoss,
    closed: () => (worldBoss().OpenFlag ? undefined : '未开启'),
    load: () => worldBoss().initData(),
    isLive: () => worldBoss().isPlaying,
    tip: () => (worldBoss().isPlaying ? '挑战进行中' : '距离开启'),
    text: () => (worldBoss().isPlaying ? '' : formatSeconds(worldBoss().secondsLeft)),
    isRed: () => worldBoss().isPlaying,
    enter: (leave) => {
      worldBoss().report(ReportDef.P24001, worldBoss().reportParma());
      worldBoss().openPage((error) => !error && leave());
    },
  },
  {
    name: 'boss',
    caption: '猎星之战',
    picture: `${pictures}/chanllenge`,
    ground: [0xb58cf5, 0x7a4fd6],
    feature: ProStuck.ChallengeBoss,
    panel: PanelConfigs.gageTask1,
    tip: () => (hardBoss() > 0 ? '困难' : '普通'),
    text: () => `${hardBoss() || gg.userMgr.getChanllengeLv(CHALLENGEMODE.easy)}关`,
    isRed: () => gg.userMgr.challengeRedHasRed(),
    enter: (leave) => ViewMgr.Inst.goBossChallenge((error) => !error && leave()),
  },
  {
    name: 'tower',
    caption: '魔塔',
    picture: `${pictures}/tower`,
    ground: [0x69c7f7, 0x2f7fd0],
    feature: ProStuck.Tower,
    panel: PanelConfigs.towerHomePage,
    closed: () => (tower().isCloseTower() ? '敬请期待' : undefined),
    load: () => tower().requestHomePage(),
    text: () => (tower().towerHomePageData ? tower().getTowerFloorLevel(tower().getTowerFloor(true)) : ''),
    isRed: () => tower().hasDayGift,
    enter: (leave) => void gg.tzUtils.blockWhile(() => enterTower(leave)),
  },
  {
    name: 'dianfeng',
    caption: '巅峰赛',
    picture: `${pictures}/peak_finals`,
    ground: [0xffc14d, 0xf4861d],
    feature: ProStuck.PeakGame,
    panel: PanelConfigs.peakBattleActivity,
    closed: () => (PeakBattleMgr.Inst.peakbattleNotOpen() ? '本服暂未开启巅峰赛' : undefined),
    load: () => PeakBattleMgr.Inst.getPreliminaryLineup(),
    text: () => peakCaption() ?? '巅峰试炼',
    isQuiet: true,
    // The stage of the week decides which page opens. The hub stays below it.
    enter: () => PeakBattleMgr.Inst.openPeakBattleActivity(),
  },
];
