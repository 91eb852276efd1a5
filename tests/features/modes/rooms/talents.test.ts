import { expect, test } from 'vitest';
import { Label, VirtualList } from '#engine';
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
