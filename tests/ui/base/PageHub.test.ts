import { expect, test, vi } from 'vitest';
import { instantiate, type Node, Prefab, use } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { type HubPage, PageHub } from '#src/ui/base/PageHub';
import { group } from '#src/ui/kit/basic';
import { hubPages, hubTabs } from '#src/ui/kit/hubs';
import { popup } from '#src/ui/kit/windows';
import { panelWorld } from '#tests/kit/panelWorld';

type Id = 'ranks' | 'gifts' | 'road' | 'pass';

const log: string[] = [];
let isRoadOpen = false;
let hasGift = false;

class TestPage extends BaseClass {
  static override readonly className: string = 'TestPage';
  override show({ data }: ShowRequest): void {
    log.push(`${this.node.name} ${String(data)}`);
  }
}

const record = <D = unknown>(name: string): PanelRecord<D> => ({
  prefabPath: `bundle25/prefabs/${name}`,
  layerZIndex: 0,
});
/** Pages that are being loaded. */
const loading: { name: string; end(prefab: Prefab | null): void }[] = [];

class TestHub extends PageHub<Id, Id | undefined> {
  static override readonly className: string = 'TestHub';
  protected override readonly panel: PanelRecord<Id | undefined> = record('hub');
  protected override readonly pages: readonly HubPage<Id>[] = [
    { id: 'ranks', panel: record('ranks'), caption: '排行', data: () => 7 },
    { id: 'gifts', panel: record('gifts'), caption: '礼包', red: () => hasGift },
    { id: 'road', panel: record('road'), caption: '成长', when: () => isRoadOpen },
    { id: 'pass', panel: record('pass'), caption: '通行证', refuse: () => '尚未解锁', red: () => hasGift },
  ];
  /** The server tells which pages there are. */
  tell!: () => void;
  override fill(first?: Id): void {
    void this.openTabs(first);
    const told = new Promise<void>((tell) => {
      this.tell = tell;
    });
    void this.renewTabs(told, first);
  }
  protected override loadPage(prefabPath: string): Promise<Prefab | null> {
    return new Promise((end) => loading.push({ name: prefabPath.replace(/.*\//, ''), end }));
  }
}

async function hub(first?: Id) {
  log.length = 0;
  loading.length = 0;
  hasGift = false;
  isRoadOpen = false;
  const world = await panelWorld();
  const parts = [hubTabs({ size: [164, 400], at: [-500, 0] }), hubPages()];
  const node = instantiate(popup('活动', { size: [800, 500], panel: use(TestHub) }, parts));
  findCanvas()!.addChild(node);
  const panel = node.needComponent(TestHub);
  panel.show({ data: first, onShowed() {} });
  // The blocker is a module.
  await vi.dynamicImportSettled();
  await world.run(0.3);
  const tabs = (): Node[] => node.descendant('_tabs')!.children.filter(({ active }) => active);
  const arrive = async (name: Id, isThere = true): Promise<void> => {
    const prefab = isThere ? new Prefab(group(name, { extra: [use(TestPage)] })) : null;
    for (const one of loading.splice(0)) one.end(one.name === name ? prefab : null);
    await world.run(0.3);
  };
  return {
    ...world,
    arrive,
    node,
    panel,
    tabs,
    tap: async (tab: number): Promise<void> => {
      world.tap(tabs()[tab]!.need('_btTab'));
      await world.run(0.3);
    },
    isWaiting: () => node.descendant('_waiting')!.active,
    pages: () =>
      node
        .descendant('_pages')!
        .children.filter(({ name }) => name !== '_waiting')
        .map((page) => `${page.name}${page.active ? '*' : ''}`),
    chosen: () => tabs().findIndex((tab) => tab.descendant('_chosen')!.active),
    isBlocked: () => findCanvas()!.child('_bkNode_block')?.active ?? false,
  };
}

test('a page is loaded at its first visit, and shown anew at each', async () => {
  const { arrive, chosen, isBlocked, pages, tabs, tap } = await hub();
  expect([tabs().length, chosen(), isBlocked()]).toEqual([3, 0, false]);
  await arrive('ranks');
  expect([pages(), isBlocked()]).toEqual([['ranks*'], false]);
  await tap(1);
  await arrive('gifts');
  await tap(0);
  expect([pages(), chosen(), loading.length]).toEqual([['ranks*', 'gifts'], 0, 0]);
  expect(log).toEqual(['ranks 7', 'gifts null', 'ranks 7']);
});

test('a page that fails to load leaves the last one there, and the next tap loads it again', async () => {
  const { arrive, chosen, isBlocked, pages, tap, toasts } = await hub('gifts');
  await arrive('gifts');
  await tap(0);
  await arrive('ranks', false);
  expect([pages(), chosen(), isBlocked(), toasts.length]).toEqual([['gifts*'], 1, false, 1]);
  await tap(0);
  await arrive('ranks');
  expect(pages()).toEqual(['gifts', 'ranks*']);
});

test('a page that keeps the player waiting says so in its place, and other tabs stay free', async () => {
  const { arrive, isBlocked, isWaiting, pages, run, tap } = await hub();
  await arrive('ranks');
  await tap(1);
  expect([pages(), isWaiting()]).toEqual([['ranks*'], false]);
  await run(1);
  expect([pages(), isWaiting(), isBlocked()]).toEqual([['ranks'], true, false]);
  await tap(0);
  expect([pages(), isWaiting()]).toEqual([['ranks*'], false]);
});

test('the hub opens with the page that is asked for, or else with the first one', async () => {
  for (const [first, shown] of [
    ['pass', 'pass'],
    ['road', 'ranks'],
  ] as const) {
    const { arrive, pages } = await hub(first);
    await arrive(shown);
    expect(pages()).toEqual([`${shown}*`]);
  }
});

test('tabs that are built again drop the page of an activity that is over', async () => {
  const { arrive, pages, panel, tabs } = await hub();
  await arrive('ranks');
  isRoadOpen = true;
  panel.fill('road');
  panel.fill('road');
  await arrive('road');
  expect([pages(), tabs().length]).toEqual([['ranks', 'road*'], 4]);
  isRoadOpen = false;
  panel.fill();
  expect([pages(), tabs().length]).toEqual([['ranks*'], 3]);
});

test.each([
  ['the page that was asked for comes to the front', 'road', 0, 'road'],
  ['the player still gets to a page that loads meanwhile', 'ranks', 1, 'gifts'],
  ['a player who has gone elsewhere meanwhile stays there', 'road', 1, 'gifts'],
] as const)('when a tab is added late, %s', async (_what, wish, tapped, shown) => {
  const { arrive, pages, panel, run, tabs, tap } = await hub(wish);
  await arrive('ranks');
  await tap(tapped);
  isRoadOpen = true;
  panel.tell();
  await run(0.1);
  await arrive(shown);
  expect([pages(), tabs().length]).toEqual([['ranks', `${shown}*`], 4]);
});

test('the page that was asked for also comes late if the first one couldn’t be loaded', async () => {
  const { arrive, pages, panel, run } = await hub('road');
  await arrive('ranks', false);
  isRoadOpen = true;
  panel.tell();
  await run(0.1);
  await arrive('road');
  expect(pages()).toEqual(['road*']);
});

test('a locked page says why, and a red point shows as soon as something waits that can be taken', async () => {
  const { arrive, chosen, tabs, tap, toasts } = await hub();
  await arrive('ranks');
  await tap(2);
  expect([toasts, chosen(), loading.length]).toEqual([['尚未解锁'], 0, 0]);
  const red = (): boolean[] => tabs().map((tab) => tab.descendant('_red')!.active);
  hasGift = true;
  gg.eventManager.emit('OnUpdateRedPot', { meleeRankRed: true });
  expect(red()).toEqual([false, true, false]);
});

test('a page that arrives after the hub has closed is dropped, and nothing of its pages is left', async () => {
  const { arrive, isBlocked, pages, panel, run, tap } = await hub();
  await arrive('ranks');
  await tap(1);
  expect(ViewMgr.Inst.panelViewsCache).toHaveLength(2);
  panel.hide({ onHided() {} });
  await arrive('gifts');
  await run(0.1);
  expect([pages(), isBlocked(), log]).toEqual([[], false, ['ranks 7']]);
  expect(ViewMgr.Inst.panelViewsCache).toEqual([]);
});
