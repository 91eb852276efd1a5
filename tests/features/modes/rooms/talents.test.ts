import { expect, test, vi } from 'vitest';
import { Label, VirtualList } from '#engine';
import { FORMATION } from '#src/enums/talents';
import { TalentMgr } from '#src/features/modes/rooms/TalentMgr';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

test('a locked talent lists all ways to unlock it', async () => {
  const { open, run, server, tap } = await panelWorld();
  server.answer('pvp/talentHomePageV1', { pvpTalentChooseInfo: [], pvpTalentIds: [] });
  const panel = await open(PanelConfigs.talentMap);
  await run(1);
  const wayTo = async (name: string): Promise<string> => {
    const list = panel.descendant('_list')!.needComponent(VirtualList);
    list.scroll.scrollTo({ x: 0, y: 10_000 });
    await run(0.5);
    const label = [...list.node.walk()].find((node) => node.getComponent(Label)?.text === name)!;
    tap(label.parent!);
    return panel.descendant('_unlockTip')!.needComponent(Label).text;
  };
  expect([await wayTo('移魂大法'), await wayTo('果壳转化者')]).toEqual([
    '竞技场普通通行证15级解锁\n或竞技场商店兑换',
    '竞技场黄金通行证110级解锁',
  ]);
});

test('the formation follows each tap, and the server gets the last one however late it answers', async () => {
  const { open, run, server, tap } = await panelWorld();
  const all = Array.from({ length: FORMATION + 2 }, (_, i) => i + 1);
  server.answer('pvp/talentHomePageV1', {
    pvpTalentChooseInfo: all.slice(0, FORMATION),
    pvpTalentIds: all.map(String),
  });
  const answers: (() => void)[] = [];
  const saved = vi
    .spyOn(TalentMgr.Inst, 'updateChooseTalent')
    .mockImplementation(() => new Promise((resolve) => answers.push(() => resolve(true))));
  const panel = await open(PanelConfigs.talentMap);
  await run(1);
  const counts: string[] = [];
  for (let i = 0; i < 3; i++) {
    tap(panel.descendant('_btTalent')!);
    counts.push(panel.descendant('_count')!.needComponent(Label).text);
    await run(0.3);
  }
  expect(counts).toEqual(['11/12', '12/12', '11/12']);
  for (const answer of answers) {
    answer();
    await run(0.1);
  }
  expect(saved.mock.calls.map(([formation]) => formation.length)).toEqual([11, 11]);
});
