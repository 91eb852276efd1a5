import { services } from '#engine';
import { playRound } from '#localserver/rivals/plainPlayer';
import type { Shopper } from '#localserver/rivals/Shopper';
import { drawOffer } from '#src/battle/cards/drawOffer';
import { Fight } from '#src/battle/core/Fight';
import { PLANT_PRICE } from '#src/battle/core/side/trading';
import { Blessings } from '#src/battle/run/Blessings';
import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, NOMALMODE_WINNUM, ProStuck, SUNCHANGE_CHANNEL } from '#src/enums/run';
import { GameOver } from '#src/features/modes/results/GameOver';
import type { PanelRecord } from '#src/framework/contracts';
import { clone } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { lookUp } from '#src/network/requests/askServer';
import { PVERequest } from '#src/network/requests/pve';
import { readReply } from '#src/network/requests/replies';
import { vq_common } from '#src/platform/vq_common';
import { robot_Config } from '#src/player/robots/robot_Config';
import { did } from '#src/upper/deeds';
import { upper } from '#src/upper/index';
import type { Page } from './Page';

/** How a run ended: the rounds won, and the floors climbed in the endless mode. */
export interface RunEnd {
  wins: number;
  floors: number;
}

const LONGEST = 600;
const [FULL, REVIVED, FEW_LIVES] = [10, 5, 3];
const settle = (): void => {
  const { clock } = gg.gameMgr.battle;
  clock.finish(clock.now + LONGEST);
};

/** Plays an adventure without its screens. Returns null when the player hasn't enough stamina. */
export async function playAdventure(page: Page): Promise<RunEnd | null> {
  const { gameMgr: hub, panelRouter, userMgr } = gg;
  const { costTl } = hub.checkProUnlock(ProStuck.LuanDouGame);
  if (userMgr.TL < costTl) return null;
  hub.setGameMode(GAMEMODE.nomal);
  await page.until(new Promise<unknown>((begun) => PVERequest.getInstance().reqStartBattle(begun, begun)));
  void robot_Config.initMap();
  await page.game.pass(0.3);
  userMgr.changeCurrency(-costTl, Ecurrency.TL, false, null, true);
  panelRouter.hide({ panel: PanelConfigs.mainUiPanel });
  hub.setGameMode(GAMEMODE.nomal);
  hub.clearExpireTimeCard();
  userMgr.addDailyEnterGameNum();
  userMgr.clearGameData();
  const home = await page.until(lookUp('pve/homePageV1', {}));
  hub.setPveHomeData(home);
  hub.resetGameData();
  hub.battle.left.refreshShop();
  hub.setLocalInitOver(true);

  const speakAgain = hush();
  const wins = await playRounds(page);
  const floors = wins >= NOMALMODE_WINNUM.nomal ? await climb(page) : 0;
  speakAgain();

  await page.until(hub.reportRounds());
  void hub.nomalGameShowOver();
  const { gameOver, mainUiPanel } = PanelConfigs;
  const isIn = (panel: PanelRecord): boolean => panelRouter.isShow({ panel });
  // After the first run the lobby opens without the panel of results.
  await page.when(() => isIn(gameOver) || isIn(mainUiPanel));
  await page.when(() => {
    // After a certain run the first press opens a mini-game instead, so it is repeated.
    if (isIn(gameOver)) panelRouter.getPanel(gameOver)!.needComponent(GameOver)._onBtHide();
    return isIn(mainUiPanel);
  });
  return { wins, floors };
}

/**
 * Keeps the game from storing the run and from reporting its sunshine, until the returned function is called. Neither
 * is needed, since nobody closes the page in the middle of a run.
 */
function hush(): () => void {
  const { serverdata } = vq_common;
  const quiet = [
    [gg.userMgr, 'saveGameData'],
    [gg.userMgr, 'saveData'],
    [serverdata, 'syncSunNum'],
  ] as const;
  for (const [owner, name] of quiet) Object.assign(owner, { [name]() {} });
  return () => {
    for (const [owner, name] of quiet) Reflect.deleteProperty(owner, name);
  };
}

/** The run in the form that `playRound` of the plain player takes. */
const shopper = (): Shopper =>
  ({
    battle: gg.gameMgr.battle,
    get sunshine() {
      return gg.gameMgr.getJBNum();
    },
    settle,
  }) as Shopper;

async function playRounds(page: Page): Promise<number> {
  const { gameMgr: hub, userMgr } = gg;
  const { needWin } = userMgr.checkNewUserNeed();
  const { PERFECTSTART, perfectAdCard, SUNCARD } = EAwardType;
  if (use(perfectAdCard)) hub.subJBNum({ subNum: -1, changeNum: 1, formChannel: SUNCHANGE_CHANNEL.pvePerfect });
  for (;;) {
    playRound(shopper());
    if (!userMgr.checkNewUserNeed().isNew && use(SUNCARD)) {
      hub.subJBNum({ subNum: -PLANT_PRICE, skillTimeCostSunShine: false });
      playRound(shopper());
    }
    const keepsSunshine = hub.getJBNum() > 0 && use(PERFECTSTART);
    hub.endPreparation(keepsSunshine, () => {});
    settle();
    const result = await fight(page);
    if (result === RoundResult.won) upper.cultivate.addCardProficient();
    hub.endRound(result);
    if (result !== RoundResult.won) revive();
    if (result === RoundResult.lost) scout();
    const wins = hub.gettRoundSNum();
    if (hub.getLifeNum() <= 0 || wins >= needWin) return wins;
    hub.backToShop();
    bless();
    hub.beginPreparation();
    settle();
  }
}

/** Uses one of these items; false if the player has none. */
function use(item: EAwardType): boolean {
  const { userMgr } = gg;
  if (userMgr.getPropNum(item) === 0) return false;
  userMgr.addPropNum(item, -1);
  return true;
}

/** Looks at the opponent's row: once in a run for free, then with a card. That doesn't change how the player plays. */
function scout(): void {
  const { gameMgr: hub } = gg;
  if (hub.getIsFreeWatch()) use(EAwardType.lookRightCard);
  else hub.setIsFreeWatch(true);
}

/** Restores lives when few are left: for newcomers for free, for others with an item once all are lost. */
function revive(): void {
  const { gameMgr: hub, userMgr } = gg;
  const left = hub.getLifeNum();
  if (left > FEW_LIVES) return;
  if (userMgr.checkNewUserNeed().isNew) hub.subLifeNum(left - FULL);
  else if (left === 0 && use(EAwardType.PACKET)) hub.subLifeNum(-REVIVED);
  else return;
  hub.setIsMatchEasy(true);
}

/** Takes the first blessing, in the rounds that offer some. */
function bless(): void {
  const { Inst: blessings } = Blessings;
  const { buffCards } = gg.gameMgr.battle;
  if (!blessings.checkShowBuffCard()) return;
  const [present] = drawOffer(blessings.getUnlockBuffCard(), buffCards, [], services.random);
  if (present) buffCards.addBuff(present.buffid);
}

/** Fights the opponent that the mode finds. */
export async function fight(page: Page): Promise<RoundResult> {
  const { gameMgr: hub } = gg;
  let isThere = false;
  hub.resetRightData(() => {
    isThere = true;
  });
  await page.when(() => isThere);
  let result = RoundResult.drawn as RoundResult;
  new Fight(hub.battle).start((how) => {
    result = how;
  });
  settle();
  return result;
}

/**
 * Goes on into the endless mode, if the day still allows it, and climbs floor by floor with the same row. Returns the
 * floors won.
 */
async function climb(page: Page): Promise<number> {
  const { gameMgr: hub, userMgr } = gg;
  const home = hub.getPveHomeData();
  const { newAllRound } = userMgr.checkNewUserNeed(userMgr.getAllRoundNum() + 1);
  const mayGoOn = (home?.pveEndlessDailyNum ?? 0) < (home?.challengeNum ?? 0);
  if (!home || !mayGoOn || newAllRound !== NOMALMODE_WINNUM.forever) return 0;
  await page.until(hub.reportRounds());
  const text = await page.until(
    new Promise<string>((told) => PVERequest.getInstance().serverEnterForever(false, told)),
  );
  const entry = readReply('pve/entryEndlessV1', text);
  if (!entry) return 0;
  hub.setPveHomeData({ ...home, pveEndlessState: 1, pveRewardState: 0 });
  hub.setPveEndLessRoundNum(entry.pveEndLessRoundNum);
  hub.setPveEndlessRobotList(entry.pveEndlessRobotList);
  hub.setGameMode(GAMEMODE.forever);
  did('endlessEntered');
  const row = hub.battle.getSaveData().plantLeftData;
  hub.beginEndless(clone(row));
  for (let floors = 0; ; floors++) {
    if (!hub.getForeverRightInfo()) return floors;
    hub.clearTempPlant();
    hub.battle.left.clearAllPlant();
    hub.battle.setRow(clone(row), true);
    const result = await fight(page);
    hub.endRound(result);
    if (result !== RoundResult.won) return floors;
    did('floorWon', 1);
  }
}
