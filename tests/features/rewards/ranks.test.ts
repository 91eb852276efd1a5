import { expect, test, vi } from 'vitest';
import { Label, type Node, Sprite, VirtualList } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RankType } from '#src/network/messages/RankType';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { WAITING } from '#src/ui/kit/hubs';
import { panelWorld } from '#tests/kit/panelWorld';

const PATH = 'cup/getCupNumRankV1';

/** A player with so many trophies, and a server that puts somebody else at the top of each list that it sends. */
async function leaderboards(cups: number) {
  const world = await panelWorld({ server: { userMaxCupNum: cups } });
  let lists = 0;
  world.server.game = (path) =>
    path === PATH ? { error: 0, cupRankInfo: [{ ranking: 0, score: 9, name: `第${++lists}人` }] } : { error: 0 };
  const textOf = (node: Node, name: string) => node.descendant(name)!.needComponent(Label).text;
  return {
    ...world,
    first: (panel: Node) => textOf(panel, '_nameLabel1'),
    note: (panel: Node) => textOf(panel, '_note'),
    boards: (panel: Node) => panel.descendant('_boards')!.children,
  };
}

test('a list that arrives late appears only on its own board, and is kept', async () => {
  const { boards, first, open, run, server, tap } = await leaderboards(1000);
  server.spoil(PATH, 'lose');
  const panel = await open(PanelConfigs.leaderboards);
  tap(boards(panel)[1]!);
  await run(1);
  expect(first(panel)).toBe('第2人');
  await run(20);
  expect(first(panel)).toBe('第2人');
  tap(boards(panel)[0]!);
  await run(1);
  expect([first(panel), server.to(PATH).length]).toEqual(['第3人', 3]);
});

test('a list that failed to load loads at the next tap, and players without a rank see their own row, too', async () => {
  const { boards, first, note, open, run, server, tap, toasts } = await leaderboards(999);
  server.spoil(PATH, 'error', 'error', 'error');
  const panel = await open(PanelConfigs.leaderboards);
  await run(20);
  expect([note(panel), panel.descendant('_own')!.active]).toEqual(['再点一次，重新加载', false]);
  server.troubles.length = 0;
  tap(boards(panel)[0]!);
  await run(1);
  expect([note(panel), first(panel)]).toEqual(['', '第1人']);
  const own = panel.descendant('_own')!;
  expect(own.descendant('_rankLabel')!.needComponent(Label).text).toBe('1000+');
  expect(own.descendant('_nameLabel')!.needComponent(Label).text).toBe('小苗');

  tap(boards(panel)[1]!);
  await run(1);
  expect([toasts.at(-1), first(panel)]).toEqual(['乱斗总排行榜需要1000杯开启！', '第1人']);
});

test('once the server is back, an open board loads the list that is seen, and a closed board nothing', async () => {
  const { boards, isOpen, note, open, run, server, tap } = await leaderboards(1000);
  const LADDER = 'pvp/getPvpRankV1';
  server.answer('soloArena/getConfigV1', { segmentConfig: {} });
  const tabsOf = (panel: Node) => panel.descendant('_tabs')!.children;
  const cases = [
    [PanelConfigs.leaderboards as PanelRecord, PATH, (panel: Node) => boards(panel)[1]!],
    [PanelConfigs.soloRank as PanelRecord, LADDER, (panel: Node) => tabsOf(panel)[0]!],
  ] as const;
  for (const [record, path, otherTab] of cases) {
    const back = async () => {
      const before = server.to(path).length;
      gg.eventManager.emit('ServerIsBack');
      await run(1);
      return server.to(path).length - before;
    };
    const openUnanswered = async () => {
      server.spoil(path, 'refuse', 'refuse');
      const panel = await open(record);
      await run(1);
      expect(note(panel)).toBe('再点一次，重新加载');
      server.troubles.length = 0;
      return panel;
    };
    const panel = await openUnanswered();
    expect([await back(), await back()]).toEqual([1, 0]);
    expect(note(panel)).not.toBe('再点一次，重新加载');
    gg.panelRouter.hide({ panel: record });

    const left = await openUnanswered();
    tap(otherTab(left));
    await run(1);
    expect(await back()).toBe(0);
    gg.panelRouter.hide({ panel: record });

    await openUnanswered();
    gg.panelRouter.hide({ panel: record });
    expect([await back(), isOpen(record)]).toEqual([0, false]);
  }
});

test('the arena’s board shows divisions though the ranked rooms were never opened', async () => {
  const { open, run, server } = await panelWorld();
  vi.spyOn(gg.gameMgr, 'checkProUnlock').mockReturnValue({ unLock: true } as never);
  const bands = [1, 2, 3].map((id) => ({ id, sectionId: id, lowest: 100 * (id - 1), highest: 100 * id - 1 }));
  server.answer('soloArena/getConfigV1', { segmentConfig: Object.fromEntries(bands.map((band) => [band.id, band])) });
  server.answer('soloArena/getRankV1', { rankList: [{ ranking: 0, score: 250, name: '小芽' }] });
  const panel = await open(PanelConfigs.leaderboards, { rankType: RankType.SOLO });
  await run(1);
  expect(panel.descendant('_cupLabel1')!.needComponent(Label).text).toBe('250');
  expect(panel.descendant('_scoreIcon1')!.needComponent(Sprite).picture?.path).toBe('resComm/textures/division/3');
});

test('the tower’s board tells floors, without a picture before them', async () => {
  const { open, run, server } = await panelWorld();
  vi.spyOn(gg.gameMgr, 'checkProUnlock').mockReturnValue({ unLock: true } as never);
  server.answer('demonTower/getRankingV1', { layersRankList: [{ ranking: 0, score: 12, name: '小芽' }] });
  const panel = await open(PanelConfigs.leaderboards, { rankType: RankType.TOWER });
  await run(1);
  const row = panel.descendant('_list')!.getComponent(VirtualList)!.rowAt(0)!;
  expect(row.descendant('_cupLabel')!.needComponent(Label).text).toBe('层数:12');
  expect(row.descendant('_scoreIcon')!.active).toBe(false);
});

test('the player’s own row of the last season shows its rewards', async () => {
  const { open, run, server, tap } = await panelWorld();
  const record = { score: 900, name: '小苗', rewardInfoBeans: [{ rewardType: 1, detailRewardType: 1, rewardNum: 50 }] };
  server.answer('pvp/getPvpRankV1', {
    seasonData: { pvpSeasonRank: [], userRankInfo: record },
    segmentData: [],
    lastSeasonRankData: { pvpLastRank: [{ ...record, rankId: 0 }], userRankInfo: { ...record, rankId: 7 } },
  });
  const panel = await open(PanelConfigs.soloRank);
  tap(panel.descendant('_tabs')!.children[3]!);
  await run(0.5);
  const own = panel.descendant('_ownLast')!;
  const counts = own.getComponentsInChildren(MallAwardItem).map((item) => item.data?.num);
  expect([own.activeInTree, own.descendant('_rankLabel')!.needComponent(Label).text, counts]).toEqual([
    true,
    '8',
    [50],
  ]);
});

test('boards that are still loading say so, and can be closed', async () => {
  const { isOpen, note, open, run, server, tap } = await leaderboards(999);
  for (const [panel, path] of [
    [PanelConfigs.leaderboards as PanelRecord, PATH],
    [PanelConfigs.soloRank as PanelRecord, 'pvp/getPvpRankV1'],
  ] as const) {
    server.spoil(path, 'drop');
    const board = await open(panel);
    await run(2);
    expect(note(board)).toBe(WAITING);
    tap(board.descendant('_btClose')!);
    await run(1);
    expect(isOpen(panel)).toBe(false);
  }
});

test.each([
  ['leaderboards', PanelConfigs.leaderboards as PanelRecord, '_boards', 0],
  ['the seasons’ ranks', PanelConfigs.soloRank as PanelRecord, '_tabs', 2],
])('on the page of %s, another list begins at its top', async (_page, record, tabs, first) => {
  const { open, run, server, tap } = await panelWorld({ server: { userMaxCupNum: 1000 } });
  const rows = Array.from({ length: 50 }, (_, ranking) => ({ ranking, score: 99 - ranking, name: '小芽' }));
  server.game = () => ({ error: 0, cupRankInfo: rows, rankList: rows, segmentConfig: {}, segmentData: [] });
  server.answer('pvp/getPvpRankV1', { seasonData: { pvpSeasonRank: rows }, segmentData: [] });
  const panel = await open(record);
  await run(1);
  const { scroll } = panel.descendant('_list')!.needComponent(VirtualList);
  const places: number[] = [];
  for (const tab of [1 - first / 2, first]) {
    scroll.scrollToBottom();
    places.push(scroll.offset.y);
    tap(panel.descendant(tabs)!.children[tab]!);
    await run(1);
    places.push(scroll.offset.y);
  }
  expect([places[1], places[3]]).toEqual([0, 0]);
  expect(Math.min(places[0]!, places[2]!)).toBeGreaterThan(1000);
});
