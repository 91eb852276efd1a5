import { expect, test, vi } from 'vitest';
import { robots } from '#content/modes/robots';
import { wait } from '#engine';
import type { UnlockAnswer } from '#src/battle/run/featureUnlocks';
import { makeBattle } from '#src/battle/run/makeBattle';
import { Progress } from '#src/battle/run/Progress';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GAMEMODE } from '#src/enums/run';
import { TEAMTYPE } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RunSave } from '#src/player/record/RunSave';
import type { UserMgr } from '#src/player/UserMgr';
import { isFree } from '#src/start/navigation/isFree';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { SubPkgMgr } from '#src/start/packages/SubPkgMgr';
import { type GlobalRow, type ServerTables, serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import { answer } from '#tests/kit/answer';
import { startedGame, TestPanel } from '#tests/start/fixture';

const { mainUiPanel: lobby, GameView, GameView_Tower, getTL } = PanelConfigs;
const COST = 5;

/** A player in the lobby, after everything that battles share was loaded. */
async function inLobby({ stamina = 20, kept = null as object | null, panels = [GameView, GameView_Tower] } = {}) {
  const player = {
    TL: stamina,
    data: {},
    getAllRoundNum: () => 3,
    getGameData: () => kept as RunSave | null,
    clearGameData() {
      kept = null;
    },
    changeCurrency(by: number) {
      player.TL += by;
      return true;
    },
    getMaxCup: () => 0,
    getServerData: () => ({ userFunctionLockStateMap: {}, userExpInfo: { userRating: 1 } }),
    getAllMyPlants: () => ({}),
  };
  const game = startedGame({ panels: [lobby, getTL, ...panels], player: player as unknown as Partial<UserMgr> });
  const rows = [GlobalSetting.adventure, GlobalSetting.tower].map(
    (id): GlobalRow => ({ id, unlock: 0, unlockType: 1, wayPoint: COST }),
  );
  serverTables.allConfigData = { globalConfig: rows, cardConfig: [] } as unknown as ServerTables;
  serverTables.RobotConfigData = robots;
  const { resGameView, ResLaterLoad, ResPreLoad, ResComm, resIconBigPlant } = BundleConfigs;
  for (const name of [resGameView, ResLaterLoad, ResPreLoad, ResComm, resIconBigPlant]) SubPkgMgr.Inst.checkSub(name);
  ViewMgr.Inst.showMainUI();
  await game.pass(200);
  const enter = async (mode: GAMEMODE) => {
    gg.gameMgr.setGameMode(mode);
    ViewMgr.Inst.goGame();
    await game.pass(900);
  };
  return { ...game, player, enter };
}

test('a run costs its stamina once; a second tap is not heard', async () => {
  const { player, enter, isOpen, state } = await inLobby({ stamina: COST });
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  ViewMgr.Inst.goGame();
  await enter(GAMEMODE.nomal);
  expect([player.TL, isOpen(GameView), isOpen(lobby), state.isBlocked]).toEqual([0, true, false, false]);
});

test('the first battle’s loading picture covers the pages before it until they are gone', async () => {
  const { adventure, arenaMain, gameLoad, prepareMain } = PanelConfigs;
  const pages = [arenaMain, prepareMain, adventure];
  const { enter, isOpen, pass, state } = await inLobby({ panels: [GameView, gameLoad, ...pages] });
  for (const page of pages) ViewMgr.Inst.showResViewWindow(page);
  await pass(200);
  vi.spyOn(SubPkgMgr.Inst, 'isEngineCach').mockReturnValue(false);
  await enter(GAMEMODE.nomal);
  const { loadOverCb } = TestPanel.shown.at(-1) as { loadOverCb: (close: () => void) => void };
  loadOverCb(() => gg.panelRouter.hide({ panel: gameLoad }));
  const seen = new Set<string>();
  for (let frame = 0; frame < 10; frame++) {
    await pass(100);
    if (!isOpen(gameLoad) || !state.isBlocked)
      seen.add(
        [GameView, ...pages]
          .filter(isOpen)
          .map(({ prefabPath }) => prefabPath)
          .join(),
      );
  }
  expect([...seen]).toEqual([GameView.prefabPath]);
});

test('whoever loses the first battle’s loading picture is back in the lobby, not before a blocked screen', async () => {
  const { gameLoad } = PanelConfigs;
  const { enter, isOpen, pass, player, state } = await inLobby({ panels: [GameView, gameLoad] });
  vi.spyOn(SubPkgMgr.Inst, 'isEngineCach').mockReturnValue(false);
  await enter(GAMEMODE.nomal);
  expect([isOpen(gameLoad), state.isBlocked]).toEqual([true, true]);
  gg.panelRouter.hide({ panel: gameLoad });
  await pass(100);
  expect([state.isBlocked, gg.gameMgr.getGameMode(), player.TL]).toEqual([false, GAMEMODE.main, 20]);
  await pass(1000);
  await enter(GAMEMODE.nomal);
  const { loadOverCb } = TestPanel.shown.at(-1) as { loadOverCb: (close: () => void) => void };
  loadOverCb(() => gg.panelRouter.hide({ panel: gameLoad }));
  await pass(1000);
  expect([isOpen(GameView), isOpen(gameLoad), state.isBlocked]).toEqual([true, false, false]);
});

test('the first battle waits for its code, and costs nothing without it', async () => {
  const { player, enter, pass, isOpen, state } = await inLobby();
  gg.gameMgr._makeBattle = null;
  const loadBattles = vi.fn(() => Promise.reject(new Error('offline')));
  answer({ features: { loadBattles } });
  await enter(GAMEMODE.nomal);
  expect([player.TL, isOpen(lobby), state.isBlocked]).toEqual([20, true, false]);
  await pass(200);
  answer({ features: { loadBattles: async () => gg.gameMgr.useBattles(makeBattle) } });
  await enter(GAMEMODE.nomal);
  expect([player.TL, isOpen(GameView)]).toEqual([20 - COST, true]);
});

test('the training ground opens from a window above the lobby, which takes that for no return', async () => {
  const { GameView_Test, TeachMain } = PanelConfigs;
  const { isOpen, pass } = await inLobby({ panels: [GameView_Test, TeachMain], stamina: 0 });
  gg.gameMgr._makeBattle = null;
  answer({
    features: { loadBattles: async () => gg.gameMgr.useBattles(makeBattle) },
    gameMgr: { checkProUnlock: () => ({ unLock: true }) as UnlockAnswer },
  });
  const greet = vi.fn();
  gg.eventManager.on('backMain', greet);
  ViewMgr.Inst.showResViewWindow(TeachMain);
  await pass(200);
  ViewMgr.Inst.toTestGame(TEAMTYPE.ALL, 0, () => gg.panelRouter.hide({ panel: TeachMain }));
  await pass(900);
  expect([TeachMain, getTL, GameView_Test].map(isOpen)).toEqual([false, false, true]);
  expect(greet).not.toHaveBeenCalled();
});

test('a match also opens if the last window over the lobby closes while the code of battles is loading', async () => {
  const { GameView_PeakFinals, towerInvite } = PanelConfigs;
  const { enter, isOpen, pass } = await inLobby({ panels: [GameView_PeakFinals, towerInvite] });
  gg.gameMgr._makeBattle = null;
  const load = (): Promise<void> => wait(300).then(() => gg.gameMgr.useBattles(makeBattle));
  answer({ features: { loadBattles: load } });
  ViewMgr.Inst.showResViewWindow(towerInvite);
  await pass(200);
  const entered = enter(GAMEMODE.peak_finals);
  gg.panelRouter.hide({ panel: towerInvite });
  await entered;
  await pass(1000);
  expect([getTL, GameView_PeakFinals].map(isOpen)).toEqual([false, true]);
});

test.each([
  ['of a replay that would open while the lobby closes', PanelConfigs.PlaybackFight_1v1Battle, 100],
  ['of another mode that would open just before it', PanelConfigs.towerHomePage, 300],
  ['of another mode that would open only after it', PanelConfigs.towerHomePage, 1500],
  ['of its own mode that would open only after it', PanelConfigs.peakBattleInfo, 1500],
  ['that searches for another one and would open only after it', PanelConfigs.pvpMatch, 1500],
])('a match isn’t disturbed by the page %s', async (_which, page, ms) => {
  const { GameView_PeakFinals } = PanelConfigs;
  const { enter, isOpen, pass } = await inLobby({ panels: [GameView_PeakFinals, page] });
  const load = gg.panelRouter.loadAsync.bind(gg.panelRouter);
  vi.spyOn(gg.panelRouter, 'loadAsync').mockImplementation((panel) =>
    wait(panel === page ? ms : 600).then(() => load(panel)),
  );
  vi.spyOn(gg.tzUtils, 'showCommonAni').mockImplementation((_reveal, done) => void wait(200).then(done));
  const shown = vi.fn((error?: Error) => error || gg.gameMgr.setGameMode(GAMEMODE.tower));
  ViewMgr.Inst.showResViewWindow(page, shown);
  await enter(GAMEMODE.peak_finals);
  await pass(1500);
  expect([GameView_PeakFinals, page].map(isOpen)).toEqual([true, false]);
  expect(shown.mock.calls).toEqual([[expect.any(Error)]]);
  expect(gg.gameMgr.getGameMode()).toBe(GAMEMODE.peak_finals);
});

test('no page opens over a match, whose next fight couldn’t begin below it', async () => {
  const { arenaMain, GameView_PeakFinals } = PanelConfigs;
  const { enter, isOpen, pass } = await inLobby({ panels: [arenaMain, GameView_PeakFinals] });
  await enter(GAMEMODE.peak_finals);
  const shown = vi.fn();
  ViewMgr.Inst.showResViewWindow(arenaMain, shown);
  await pass(100);
  expect([isOpen(arenaMain), shown.mock.calls.length]).toEqual([false, 1]);
});

test('a match also opens if it calls a player who is just leaving a page for the lobby', async () => {
  const { GameView_PeakFinals } = PanelConfigs;
  const { enter, isOpen, pass } = await inLobby({ panels: [GameView, GameView_PeakFinals] });
  Object.assign(gg.tzUtils, { showCommonAni: (_reveal: boolean, done?: () => void) => void wait(400).then(done) });
  const entered = enter(GAMEMODE.peak_finals);
  // The road to the bosses closes so.
  ViewMgr.Inst.backMain();
  await entered;
  await pass(500);
  expect([GameView_PeakFinals, GameView, lobby].map(isOpen)).toEqual([true, false, false]);
  expect(gg.gameMgr.getGameMode()).toBe(GAMEMODE.peak_finals);
});

test('the lobby greets nobody who goes from a page into a battle', async () => {
  const { towerHomePage } = PanelConfigs;
  const { isOpen, pass } = await inLobby({ panels: [towerHomePage, GameView_Tower] });
  vi.spyOn(upper.tower, 'startBattle').mockImplementation((ok) => ok?.());
  const greet = vi.fn();
  gg.eventManager.on('backMain', greet);
  ViewMgr.Inst.showResViewWindow(towerHomePage);
  await pass(100);
  gg.gameMgr.setGameMode(GAMEMODE.tower);
  ViewMgr.Inst.goGame(() => gg.panelRouter.hide({ panel: towerHomePage }));
  await pass(900);
  expect([[towerHomePage, GameView_Tower].map(isOpen), greet.mock.calls.length]).toEqual([[false, true], 0]);
});

test('the game is in the mode of the topmost page that has one', async () => {
  const { adventure, arenaMain, GameFighting_dispatch, peakBattleInfo, pvpView } = PanelConfigs;
  const pages = [pvpView, arenaMain, adventure, peakBattleInfo, GameFighting_dispatch];
  const { close, pass } = await inLobby({ panels: pages });
  const mode = (): string => GAMEMODE[gg.gameMgr.getGameMode()]!;
  const above: string[] = [];
  for (const page of pages) {
    ViewMgr.Inst.showResViewWindow(page);
    await pass(100);
    above.push(mode());
  }
  const below: string[] = [];
  for (const page of pages.toReversed()) {
    await close(page);
    below.push(mode());
  }
  expect(above).toEqual(['pvp', 'pvp', 'nomal', 'main', 'dispatch']);
  expect(below).toEqual(['main', 'nomal', 'pvp', 'pvp', 'main']);
});

test('the player is free in the lobby and on the page of a mode, but not while that opens or on the way into a run', async () => {
  const { towerHomePage } = PanelConfigs;
  const { enter, isOpen, pass } = await inLobby({ panels: [towerHomePage, GameView_Tower] });
  vi.spyOn(upper.tower, 'startBattle').mockImplementation((ok) => void wait(600).then(ok));
  const free = [isFree()];
  ViewMgr.Inst.showResViewWindow(towerHomePage);
  free.push(isFree());
  await pass(100);
  free.push(isFree());
  const entered = enter(GAMEMODE.tower);
  free.push(isFree());
  await entered;
  await pass(500);
  free.push(isFree());
  expect([free, isOpen(GameView_Tower)]).toEqual([[true, false, true, false, false], true]);
});

test('a match also opens right after a run was refused for lack of stamina', async () => {
  const { GameView_PeakFinals } = PanelConfigs;
  const { enter, isOpen, pass } = await inLobby({ stamina: 0, panels: [GameView_PeakFinals] });
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  ViewMgr.Inst.goGame();
  await pass(100);
  await enter(GAMEMODE.peak_finals);
  expect(isOpen(GameView_PeakFinals)).toBe(true);
});

test.each([
  ['the adventure', () => ViewMgr.Inst.goAdventure()],
  ['bosses', () => ViewMgr.Inst.goBossChallenge()],
  ['training', () => ViewMgr.Inst.toTestGame()],
])('a player for whom %s can’t be loaded is in no mode', async (_what, enter) => {
  const { pass, player, isOpen } = await inLobby();
  Object.assign(player, { hasGuide: () => true });
  vi.spyOn(gg.gameMgr, 'checkProUnlock').mockReturnValue({ unLock: true } as never);
  gg.gameMgr._makeBattle = null;
  answer({ features: { loadBattles: () => Promise.reject(new Error('offline')) } });
  enter();
  await pass(3000);
  expect([gg.gameMgr.getGameMode(), isOpen(lobby)]).toEqual([GAMEMODE.main, true]);
});

test.each([
  ['for whom a match is found', GAMEMODE.pvp, true],
  ['who has just watched their first fight', GAMEMODE.nomal, false],
])('a player %s enters as soon as the network is back: they can’t tap again', async (_who, mode, hasLobby) => {
  const { gameLoad, GameView_pvp } = PanelConfigs;
  const { add, enter, isOpen, pass } = await inLobby({ panels: [GameView, GameView_pvp] });
  if (!hasLobby) gg.panelRouter.hide({ panel: lobby });
  vi.spyOn(SubPkgMgr.Inst, 'isEngineCach').mockReturnValue(false);
  gg.gameMgr._makeBattle = null;
  const loadBattles = vi.fn(async () => gg.gameMgr.useBattles(makeBattle));
  loadBattles.mockRejectedValueOnce(new Error('offline'));
  answer({ features: { loadBattles } });
  await enter(mode);
  await pass(1000);
  expect([loadBattles.mock.calls.length, isOpen(gameLoad)]).toEqual([2, false]);
  add(gameLoad);
  await pass(1000);
  expect(isOpen(gameLoad)).toBe(true);
});

test('a player is let into a match as soon as it can be loaded, though the rivals of other modes are missing', async () => {
  const { GameView_PeakFinals: match } = PanelConfigs;
  const { add, enter, isOpen, pass, state } = await inLobby({ panels: [] });
  serverTables.RobotConfigData = [];
  await enter(GAMEMODE.peak_finals);
  expect([isOpen(match), state.isBlocked]).toEqual([false, true]);
  add(match);
  await pass(1500);
  expect([isOpen(match), state.isBlocked]).toEqual([true, false]);
});

test('a player who can tap again isn’t kept waiting for the network', async () => {
  const { enter, pass } = await inLobby();
  gg.gameMgr._makeBattle = null;
  const loadBattles = vi.fn(() => Promise.reject(new Error('offline')));
  answer({ features: { loadBattles } });
  await enter(GAMEMODE.worldBoss);
  await pass(2000);
  expect(loadBattles).toHaveBeenCalledOnce();
});

test('a run waits for its opponents, and costs nothing without them', async () => {
  const { player, enter, pass, isOpen, server, state } = await inLobby();
  serverTables.RobotConfigData = [];
  server.spoil('config/getRobotConfigV1', 'refuse');
  server.answer('config/getRobotConfigV1', { robotConfig: robots });
  await enter(GAMEMODE.nomal);
  expect([player.TL, isOpen(GameView), isOpen(lobby), state.isBlocked]).toEqual([20, false, true, false]);
  await pass(1000);
  await enter(GAMEMODE.nomal);
  expect([player.TL, isOpen(GameView)]).toEqual([20 - COST, true]);
  expect(serverTables.RobotConfigData).toHaveLength(robots.length);
});

test('a player who closes the page while the battle is being set up has paid', async () => {
  const { player, enter, isOpen } = await inLobby();
  const setUp = vi.spyOn(TestPanel.prototype, 'show').mockImplementation(() => {});
  await enter(GAMEMODE.nomal);
  expect([setUp.mock.calls.length, player.TL, isOpen(GameView)]).toEqual([1, 20 - COST, true]);
});

test('one point of stamina too few opens the stamina shop', async () => {
  const { player, enter, isOpen } = await inLobby({ stamina: COST - 1 });
  await enter(GAMEMODE.nomal);
  expect([player.TL, isOpen(getTL), isOpen(GameView)]).toEqual([COST - 1, true, false]);
});

test('a battle that cannot be loaded costs nothing and leads back to the lobby', async () => {
  const { player, enter, isOpen, state, toasts, add, pass } = await inLobby({ panels: [] });
  await enter(GAMEMODE.nomal);
  expect([player.TL, isOpen(lobby), state.isBlocked, toasts.length]).toEqual([20, true, false, 1]);
  expect(gg.gameMgr.getGameMode()).toBe(GAMEMODE.main);
  add(GameView);
  await pass(200);
  await enter(GAMEMODE.nomal);
  expect([player.TL, isOpen(GameView)]).toEqual([20 - COST, true]);
});

test('the tower is paid for only when the server lets the run begin; a player who waits for that is told so', async () => {
  const { player, enter, isOpen, state, pass } = await inLobby();
  const startBattle = vi.spyOn(upper.tower, 'startBattle');
  startBattle.mockImplementationOnce((_ok, fail) => fail());
  await enter(GAMEMODE.tower);
  expect([player.TL, isOpen(GameView_Tower), state.isBlocked]).toEqual([20, false, false]);
  await pass(200);
  startBattle.mockImplementationOnce((ok) => ok());
  await enter(GAMEMODE.tower);
  expect([player.TL, isOpen(GameView_Tower), state.waits]).toEqual([20 - COST, true, 2]);
});

const run = { roundData: [2], jbNum: 3, lifeNum: 4, version: '1.0.19' };

test.each([
  ['goes on without a charge', run, true, 0],
  ['of an old version is thrown away', { ...run, version: '1.0.9' }, false, COST],
  ['that lacks its lives is thrown away', { ...run, lifeNum: undefined }, false, COST],
])('a kept run %s', async (_what, kept, isKept, price) => {
  const { player, enter } = await inLobby({ kept });
  vi.spyOn(gg.gameMgr, 'keptProgress').mockImplementation(() =>
    player.getGameData() ? Progress.begun : Progress.none,
  );
  await enter(GAMEMODE.nomal);
  expect([!!player.getGameData(), 20 - player.TL]).toEqual([isKept, price]);
});

test.each([
  ['stays without a charge', { towerIsRemake: true }, 0],
  ['is paid for again', { towerIsRemake: true, needCostTl: true }, COST],
])('a tower floor to be played again %s', async (_what, remake, price) => {
  const { player, enter } = await inLobby({ kept: { ...run, ...remake } });
  const startBattle = vi.spyOn(upper.tower, 'startBattle').mockImplementation((ok) => ok());
  await enter(GAMEMODE.tower);
  expect([20 - player.TL, startBattle.mock.calls.length]).toEqual([price, price ? 1 : 0]);
});

/** What the run hears of an offer of lives; `press` names the window's button. */
test.each([
  ['taken when out of lives', { kind: 1, press: 'fn' }, [true, 5], 6],
  ['declined when low on lives', { kind: 0, press: 'fnNo' }, [false, 3], 1],
  ['given to newcomers', { kind: 1, press: 'fnNo', isNew: true }, [true, 9], 10],
  ['not made twice in a run', { kind: 1, isSpent: true }, [false, 5], 1],
  ['not made without its window', { kind: 1, isMissing: true }, [false, 5], 1],
])('lives are %s', async (_what, { kind, press, isNew = false, isSpent, isMissing }: Offer, heard, lives) => {
  const player = { checkNewUserNeed: () => ({ isNew, needWin: 10, newAllRound: 10 }) };
  const { reLifeOfgetLifeCard, nomalTipWIndow } = PanelConfigs;
  const { pass, state } = startedGame({ panels: isMissing ? [] : [reLifeOfgetLifeCard, nomalTipWIndow], player });
  const hub = gg.gameMgr;
  hub.setGameMode(GAMEMODE.nomal);
  hub.resetGameData();
  hub.subLifeNum(9);
  vi.spyOn(hub, 'checkCanUseProp').mockImplementation((propId) => ({
    canUse: !isSpent,
    propId,
    useData: { useTime: 0, useAllTime: 0 },
  }));
  const done = vi.fn();
  ViewMgr.Inst.showResurgenceWindow(kind, done);
  await pass(1100);
  if (press) (TestPanel.shown[0] as Record<string, () => void>)[press]!();
  expect(done.mock.calls).toEqual([heard]);
  expect([hub.getLifeNum(), state.isBlocked]).toEqual([lives, false]);
});

interface Offer {
  kind: number;
  press?: string;
  isNew?: boolean;
  isSpent?: boolean;
  isMissing?: boolean;
}
