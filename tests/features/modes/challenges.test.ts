import { expect, test, vi } from 'vitest';
import { gg } from '#src/framework/gg';
import { PanelConfigs, type PanelName } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

const hubPanel = PanelConfigs.CopyActivityEntrance;

async function inHub({ cups = 99_999, built = [] }: { cups?: number; built?: readonly PanelName[] }) {
  const world = await panelWorld({ server: { userCupNum: cups, userMaxCupNum: cups } });
  const there = [hubPanel, ...built.map((name) => PanelConfigs[name])].map(({ prefabPath }) => prefabPath);
  vi.spyOn(gg.panelRouter, 'has').mockImplementation(({ prefabPath }) => there.includes(prefabPath));
  const hub = await world.open(hubPanel);
  const asked = world.catchOpenings();
  const choose = (name: string): void => world.tap(hub.need(`content/${name}`).descendant('dtu')!);
  return { ...world, hub, asked, choose };
}

test('a mode that nobody has built yet is announced', async () => {
  const { choose, toasts, asked } = await inHub({});
  choose('tower');
  expect([toasts, asked]).toEqual([['敬请期待'], []]);
});

test('a locked mode says what it takes', async () => {
  const { choose, toasts, asked, hub } = await inHub({ cups: 0, built: ['worldBoss'] });
  const card = hub.need('content/worldBoss');
  expect(card.descendant('closed')!.active).toBe(true);
  choose('worldBoss');
  expect(toasts).toEqual([expect.stringMatching(/^世界Boss\d+.*解锁$/)]);
  expect(asked).toEqual([]);
});
