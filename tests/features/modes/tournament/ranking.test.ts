import { expect, test } from 'vitest';
import { Label, type Node } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

const textOf = (node: Node, name: string): string => node.need(name).needComponent(Label).text;

test.each([
  ['the champion', 0, false, '冠军'],
  ['the fourth', 3, false, '季军'],
  ['a player who was only in the preliminary', null, true, '64+'],
  ['a player who wasn’t there', null, false, '未参赛'],
])('the ranking names the tier of %s', async (_who, ranking, isCan, place) => {
  const { open, run, server } = await panelWorld();
  const rankInfo = [0, 1, 2, 3, 4].map((i) => ({ ranking: i, name: `player number ${i}`, avatar: '' }));
  server.answer('championships/getRankV1', { error: 0, isCan, isGet: false, rankInfo, userRankInfo: { ranking } });
  const node = await open(PanelConfigs.peakBattleRank);
  await run(1);
  expect(textOf(node.descendant('_own')!, 'place')).toBe(place);
  const winners = [0, 1, 2, 3].map((i) => node.descendant(`_winner${i}`)!);
  expect(winners.map((winner) => [winner.active, textOf(winner, 'name')])).toEqual(Array(4).fill([true, 'player n']));
});
