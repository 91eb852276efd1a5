import { beforeEach, expect, test, vi } from 'vitest';
import { seededRandom } from '#engine';
import { settled } from '#src/engine/headless/Headless';
import { BossBookMgr } from '#src/features/modes/bosses/book/BossBookMgr';
import { RankTab } from '#src/features/modes/seasons/ranks/SoloRank';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { network } from '#src/network/http/send';
import { RankType } from '#src/network/messages/RankType';
import type { StandardSocket } from '#src/network/socket/transports/sockets';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { EWelfareCenterActivity } from '#src/ui/popups/ways/menus';
import { grownPlayer } from '#tests/kit/busyDay';
import { loadedPrefabs } from '#tests/kit/loadedPrefabs';
import { pages, textsOn, to, type Way, without } from '#tests/kit/pages';
import { openSocket } from '#tools/runs/month/openSocket';
import { PlayedGame } from '#tools/runs/PlayedGame';

const NOON = Date.UTC(2026, 4, 20, 4);
const HOUR = 3600;

beforeEach(() => {
  for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
  vi.spyOn(Math, 'random').mockImplementation(seededRandom(1));
});

/** A socket that closes at once, as without a server. */
function lostSocket(): StandardSocket {
  const socket = { readyState: 3, send() {}, close() {} } as unknown as StandardSocket;
  queueMicrotask(() => socket.onclose?.({} as CloseEvent));
  return socket;
}

/** Opens the lobby, with a server whose replies can be withheld: all of them, or those to some paths. */
async function openLobby() {
  const game = new PlayedGame(1, 0, NOON, (url) => (server.isAway ? lostSocket() : openSocket(url)));
  const server = { isAway: false, lost: null as RegExp | null, asked: {} as Record<string, number> };
  await game.start(loadedPrefabs, grownPlayer(NOON));
  const { fetch } = network;
  network.fetch = (url, init, heard) => {
    const { pathname } = new URL(url, 'http://game.test/');
    server.asked[pathname] = (server.asked[pathname] ?? 0) + 1;
    const isLost = server.isAway || !!server.lost?.test(pathname);
    return isLost ? Promise.reject(new TypeError('nobody there')) : fetch(url, init, heard);
  };
  while (!gg.panelRouter?.isShow({ panel: PanelConfigs.mainUiPanel })) await game.pass(0.1);
  await game.pass(20);
  return { game, server };
}

test('a page that was open for eight hours without a server sends no more requests than a new one', async () => {
  const { game, server } = await openLobby();
  const { clock } = game.screen;
  const [anew, timers] = [server.asked, clock.pending];
  server.isAway = true;
  for (let left = 8 * HOUR; left > 0; left -= 2) {
    await settled();
    game.screen.frames(1, 2);
  }
  server.isAway = false;
  server.asked = {};
  await game.pass(20);
  const more = Object.entries(server.asked).filter(([path, times]) => times > (anew[path] ?? 0));
  expect(more).toEqual([]);
  // On a busy machine an answer may still be on its way, with a timer that waits for it.
  for (let tries = 0; tries < 20 && clock.pending > timers; tries++) await game.pass(0.5);
  expect(clock.pending).toBeLessThanOrEqual(timers);
  await game.end();
});

/** How pages that were opened during an outage differ, once it is over, from the same ones when all is well. */
async function compare(
  game: PlayedGame,
  ways: Readonly<Record<string, Way>>,
  { begins, ends }: { begins: (page: string) => void; ends: () => void },
): Promise<Record<string, object>> {
  const differences: Record<string, object> = {};
  for (const [name, [panel, enter = () => ViewMgr.Inst.showResViewWindow(panel)]] of Object.entries(ways)) {
    const look = async (): Promise<string[]> => {
      enter();
      await game.pass(9);
      ends();
      await game.pass(9);
      const texts = textsOn(panel);
      if (panel !== PanelConfigs.mainUiPanel) gg.panelRouter.hide({ panel });
      await game.pass(1);
      return texts;
    };
    begins(name);
    const late = await look();
    const usual = await look();
    const difference = { late: without(late, usual), usual: without(usual, late) };
    if (Object.values(difference).some(({ length }) => length > 0)) differences[name] = difference;
  }
  return differences;
}

test('a page that was opened during an outage shows everything once the server is back', async () => {
  const { game, server } = await openLobby();
  const setAway = (isAway: boolean) => () => void (server.isAway = isAway);
  const differences = await compare(game, pages, { begins: setAway(true), ends: setAway(false) });
  await game.end();
  expect(differences).toEqual({});
});

/** Some pages open only after other replies: for these, only the page's own requests are lost. */
const ownQuestions: Readonly<Record<string, RegExp>> = {
  arenas: /pvpShopHomePageV1/,
  'solo arena': /getTeamLineupV1|getBeforeRankV1|GamePass|Score/,
  'ranked rooms': /getPvpRankV1/,
};

/** Pages, tabs and popups that ask for something of their own. */
function asking(): Record<string, Way> {
  const { levelPackage } = EWelfareCenterActivity;
  const leaderboard = (rankType: RankType): Way => to(PanelConfigs.leaderboards, { rankType });
  return {
    'level pack': to(PanelConfigs.welfareCenter, { type: levelPackage }),
    'tower’s leaderboard': leaderboard(RankType.TOWER),
    'arena’s leaderboard': leaderboard(RankType.SOLO),
    'rooms’ last season': to(PanelConfigs.soloRank, { showIndex: RankTab.rooms + 1 }),
    'past seasons': [PanelConfigs.seasonTrip],
    'last rooms': [PanelConfigs.pvpMyRank],
    talents: [PanelConfigs.talentMap],
    'arena’s rows': [PanelConfigs.enterLineup],
    'last tournament': [PanelConfigs.peakBattleRank],
    'in the tournament': [PanelConfigs.peakBattleList],
    'tower’s pass on sale': [PanelConfigs.MotaBookTc],
    'climb to last season’s floor': to(PanelConfigs.quickWipe, {}),
    frames: [PanelConfigs.AvatarFrame],
  };
}

test('a page whose requests were lost shows everything once another request is answered', async () => {
  const { game, server } = await openLobby();
  const differences = await compare(
    game,
    { ...pages, ...asking() },
    {
      begins(page) {
        server.lost = ownQuestions[page] ?? /^(?!.*getSessionKey)/;
      },
      ends() {
        server.lost = null;
        gg.gameMgr.checkIsLoginOut();
      },
    },
  );
  await game.end();
  expect(differences).toEqual({});
});

test('a page whose lists fail to load retries silently, and loads each once when it can', async () => {
  const { game, server } = await openLobby();
  const lists =
    /getCupNumRankV1|ScoreV1|dailyGoods|getRandomShop|getDiamondsShop|cup\/homePage|pvpShopHomePage|bossChallengeLease/;
  const told = vi.spyOn(gg.tzUtils, 'showToast').mockReturnValue();
  const wait = async (): Promise<void> => {
    for (let i = 0; i < 3; i++) {
      gg.gameMgr.checkIsLoginOut();
      await game.pass(4);
    }
  };
  const asked: Record<string, number> = {};
  for (const name of ['leaderboards', 'mall', 'arena’s shop', 'market', 'trophy road', 'past seasons']) {
    const [panel, enter = () => ViewMgr.Inst.showResViewWindow(panel)] = { ...pages, ...asking() }[name]!;
    server.lost = lists;
    enter();
    await game.pass(3);
    told.mockClear();
    await wait();
    expect([name, told.mock.calls]).toEqual([name, []]);
    server.lost = null;
    server.asked = {};
    await wait();
    for (const [path, times] of Object.entries(server.asked)) if (lists.test(path)) asked[path] = times;
    gg.panelRouter.hide({ panel });
  }
  await game.end();
  expect(Object.values(asked)).toEqual(Array(9).fill(1));
});

test('a pass that failed to load is loaded once the server is back', async () => {
  const { game, server } = await openLobby();
  server.isAway = true;
  await Promise.all([TowerGameMgr.INST.getTowerPassHomeData(), BossBookMgr.Inst.load(), game.pass(4)]);
  const known = () => [TowerGameMgr.INST.motaBookHomeData, BossBookMgr.Inst.challengeBossBookHomeData].map(Boolean);
  expect(known()).toEqual([false, false]);
  server.isAway = false;
  await game.pass(9);
  expect(known()).toEqual([true, true]);
  await game.end();
});
