import { beforeEach, expect, test, vi } from 'vitest';
import { assets, director, Node, type NodeSpec, TouchBlocker, use } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import type { PanelRecord } from '#src/framework/contracts';
import { bringToFront } from '#src/framework/feedback/bringToFront';
import { gg } from '#src/framework/gg';
import { PanelComponent, type ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PanelStateEnum } from '#src/framework/panels/PanelState';
import { buildRoot } from '#src/framework/root';
import { upper } from '#src/upper/index';
import { answer } from '#tests/kit/answer';
import { serveBundles } from '#tests/kit/bundles';
import { headless } from '#tests/kit/headless';

/** A panel that reports at once that it is shown or hidden, or while `slow` is set when the test says so. */
class TestPanel extends PanelComponent<string> {
  static override readonly className: string = 'TestPanel';
  static slow = false;
  static answers: (() => void)[] = [];
  override show({ onShowed }: ShowRequest<string>): void {
    this.answer(onShowed);
  }
  override hide({ onHided }: { onHided: () => void }): void {
    this.answer(onHided);
  }
  private answer(done: () => void): void {
    if (TestPanel.slow) TestPanel.answers.push(done);
    else done();
  }
}

const spec = (name: string): NodeSpec => ({
  name,
  components: [use(TestPanel)],
  children: name === PanelConfigs.mail.prefabPath ? [{ name: 'bg', components: [use(TouchBlocker)] }] : [],
});
const lobby = PanelConfigs.mainUiPanel;
const page = PanelConfigs.adventure;
const cover = PanelConfigs.drawCard;
const popup = PanelConfigs.mail;
const second = PanelConfigs.enoughView;
const guide = PanelConfigs.GuideNew;
const battle = PanelConfigs.GameView;
const ordered = PanelConfigs.commonDialog;
const arena = PanelConfigs.GameView_pvp;
const notice = PanelConfigs.taskComplete;
const loading = PanelConfigs.gameLoad;

let game: Headless;
const router = () => gg.panelRouter;
const panelOf = (record: PanelRecord): Node => router().getPanel(record) as Node;

async function open(record: PanelRecord, onClosed?: () => void): Promise<void> {
  await router().loadAsync(record);
  await router().showAsync({ panel: record }, onClosed);
}

beforeEach(() => {
  game = headless();
  buildRoot();
  TestPanel.slow = false;
  TestPanel.answers = [];
  const prefabs: Record<string, NodeSpec> = {};
  for (const record of [lobby, page, popup, second, guide, battle, arena, ordered, cover, notice, loading]) {
    prefabs[record.prefabPath.replace(/^_(un)?[cC]achView\//, '')] = spec(record.prefabPath);
  }
  serveBundles(prefabs);
  router().init(game.root, false);
  answer({ gameMgr: { setGameMode: vi.fn() } });
});

test('a full-screen page covers the lobby, a pop-up does not, and closing uncovers', async () => {
  await open(lobby);
  await open(popup);
  expect(panelOf(lobby).activeInTree).toBe(true);
  await open(page);
  expect(panelOf(lobby).activeInTree).toBe(false);
  await router().hideAsync({ panel: page });
  expect([panelOf(lobby).activeInTree, panelOf(popup).activeInTree]).toEqual([true, true]);
});

test('behind a window the lobby stands still, while a fight or the page below a lesson goes on', async () => {
  const standsStill = (record: PanelRecord): boolean => panelOf(record).standsStill;
  await open(lobby);
  await open(guide);
  expect(standsStill(lobby)).toBe(false);
  await open(popup);
  expect([standsStill(lobby), standsStill(popup)]).toEqual([true, false]);
  await router().hideAsync({ panel: popup });
  expect(standsStill(lobby)).toBe(false);
  await open(battle);
  await open(popup);
  expect(standsStill(battle)).toBe(false);
});

test.each([
  ['a notice', 'page', notice, page],
  ['a notice', 'window', notice, popup],
  ['the loading of a battle', 'page', loading, page],
  ['the loading of a battle', 'window', loading, popup],
])('%s goes on although a %s opens after it', async (_what, _above, panel, above) => {
  await open(lobby);
  await open(panel);
  await open(above);
  expect([panelOf(panel).activeInTree, panelOf(panel).standsStill]).toEqual([true, false]);
});

test('a pop-up that a page opens at once lies above it', async () => {
  for (const record of [lobby, page, popup]) await router().loadAsync(record);
  await open(lobby);
  router().show({ panel: page, onShowed: () => router().show({ panel: popup }) });
  expect([lobby, page, popup].map((record) => panelOf(record).active)).toEqual([false, true, true]);
});

test('a covered panel is put back on top, and what lay above it comes back when it closes', async () => {
  for (const record of [lobby, page, popup, second, cover]) await open(record);
  const seen = () => [page, popup, second, cover].filter((record) => panelOf(record)?.activeInTree);
  expect(seen()).toEqual([cover]);
  router().lift({ panel: page });
  expect(seen()).toEqual([page]);
  await router().hideAsync({ panel: page });
  expect(seen()).toEqual([cover]);
  router().lift({ panel: popup });
  expect(seen()).toEqual([popup, cover]);
  expect(panelOf(lobby).active).toBe(false);
  await router().hideAsync({ panel: cover });
  expect([seen(), panelOf(lobby).active]).toEqual([[popup, second], true]);
});

test('a scene panel closes what lies above it, one a frame, except the tutorial', async () => {
  for (const record of [lobby, popup, second, guide]) await open(record);
  await open(battle);
  expect(router().isShow({ panel: second })).toBe(false);
  expect(router().isShow({ panel: popup })).toBe(true);
  await game.run(0.1);
  expect(router().isShow({ panel: popup })).toBe(false);
  expect(router().isShow({ panel: guide })).toBe(true);
  expect(panelOf(lobby).active).toBe(false);
  // Nothing of the closed panels may keep the lobby or the notice bar hidden.
  expect(router().showingPanelList).toEqual([lobby, guide, battle]);
  await router().hideAsync({ panel: battle });
  expect(panelOf(lobby).active).toBe(true);
});

test('a question in front of everything is closed with the other panels when a scene panel opens', async () => {
  game.root.addChild(new Node('Canvas'));
  for (const record of [lobby, popup]) await open(record);
  bringToFront(popup);
  expect(panelOf(popup).parent!.name).toBe('Canvas');
  await open(battle);
  expect(router().isShow({ panel: popup })).toBe(false);
});

test('a panel that a scene panel opens itself stays, however long the others take to close', async () => {
  for (const record of [lobby, popup, second]) await open(record);
  await router().loadAsync(battle);
  TestPanel.slow = true;
  router().show({ panel: battle });
  TestPanel.answers.pop()!();
  TestPanel.slow = false;
  const closing = TestPanel.answers.splice(0);
  await open(ordered);
  for (const close of closing) close();
  await game.run(0.2);
  expect([popup, second, ordered].map((panel) => router().isShow({ panel }))).toEqual([false, false, true]);
});

test('the last panel to close brings the player back to the lobby', async () => {
  const back = vi.fn();
  gg.eventManager.on('backMain', back);
  await open(lobby);
  await open(popup);
  await open(second);
  await router().hideAsync({ panel: popup });
  expect(back).not.toHaveBeenCalled();
  await router().hideAsync({ panel: second, data: { muteEmitBackMain: true } });
  expect(back).not.toHaveBeenCalled();
  expect(gg.gameMgr.setGameMode).toHaveBeenCalledTimes(1);
  await open(popup);
  await router().hideAsync({ panel: popup });
  expect(back).toHaveBeenCalledTimes(1);
});

test('late answers settle only their own request', async () => {
  await router().loadAsync(page);
  TestPanel.slow = true;
  const log: string[] = [];
  router().show({ panel: page, onShowed: () => log.push('showed') });
  router().hide({ panel: page, onHided: () => log.push('hidden') });
  router().show({ panel: page, onShowed: () => log.push('showed again') });
  const [firstShow, hide, secondShow] = TestPanel.answers;
  hide!();
  expect(router().getPanelState(page)).toBe(PanelStateEnum.Showing);
  secondShow!();
  firstShow!();
  secondShow!();
  expect(log).toEqual(['hidden', 'showed again', 'showed']);
  expect(router().getPanelState(page)).toBe(PanelStateEnum.Showed);
});

test('a panel that closes before it has answered still ends the calls that wait for it', async () => {
  for (const record of [page, popup]) {
    await router().loadAsync(record);
    TestPanel.slow = true;
    const answers = [vi.fn(), vi.fn(), vi.fn()];
    router().show({ panel: record, onShowed: answers[0] });
    router().hide({ panel: record, onHided: answers[1] });
    router().hide({ panel: record, onHided: answers[2] });
    TestPanel.answers.at(-1)?.();
    await game.run(0.1);
    expect(answers.map((answer) => answer.mock.calls)).toEqual([[[]], [[]], [[]]]);
  }
});

test('a panel that breaks before it has answered closes, and ends the call that waits for it', async () => {
  await router().loadAsync(popup);
  vi.spyOn(TestPanel.prototype, 'show').mockImplementationOnce(async () => {
    throw new Error('a picture is missing');
  });
  const shown = vi.fn();
  router().show({ panel: popup, onShowed: shown });
  await game.run(0.1);
  expect([router().isShow({ panel: popup }), shown.mock.calls.length]).toEqual([false, 1]);
  expect(game.errors.splice(0)).toHaveLength(1);
});

test('a refused call answers with an error, and a refused show still replaces the close callback', async () => {
  await expect(router().showAsync({ panel: popup })).rejects.toThrow('show error');
  expect(router().showingPanelList).toEqual([]);
  await expect(router().hideAsync({ panel: popup })).rejects.toThrow('hide error');
  const closed = { first: vi.fn(), second: vi.fn() };
  await open(popup, closed.first);
  await expect(router().showAsync({ panel: popup }, closed.second)).rejects.toThrow('show error');
  await router().hideAsync({ panel: popup });
  expect([closed.first.mock.calls.length, closed.second.mock.calls.length]).toEqual([0, 1]);
});

test('a cached panel keeps its prefab, answers a second hiding, and opens anew without loading', async () => {
  await open(popup);
  const first = panelOf(popup);
  await router().hideAsync({ panel: popup });
  expect([first.isValid, router().getPrefab(popup) !== null]).toEqual([false, true]);
  await router().hideAsync({ panel: popup });
  await router().showAsync({ panel: popup });
  expect(panelOf(popup)).not.toBe(first);
});

test('a closed bundle is freed a frame later, unless a panel of it has opened meanwhile', async () => {
  await open(page);
  await router().hideAsync({ panel: page });
  await open(page);
  await game.run(0.1);
  expect(assets.bundle('bundle3')).not.toBeNull();
  await router().hideAsync({ panel: page });
  await game.run(0.1);
  expect(assets.bundle('bundle3')).toBeNull();
});

test('assets that an open battle shares with a closed one stay loaded', async () => {
  await open(lobby);
  for (const record of [battle, arena]) await open(record);
  const released: string[] = [];
  upper.packages.unAddSub = (name) => void released.push(name);
  await router().hideAsync({ panel: arena });
  expect(released).toEqual(['pvp']);
  await router().hideAsync({ panel: battle });
  expect(released).toEqual(['pvp', 'resGameView']);
});

test('a page that is destroyed while it is open uncovers the lobby and frees the notice bar', async () => {
  await open(lobby);
  await open(page);
  upper.chat.checkShowNotice = vi.fn();
  router().destroy({ panel: page });
  expect(panelOf(lobby).active).toBe(true);
  expect(router().showingPanelList).toEqual([lobby]);
  expect(upper.chat.checkShowNotice).toHaveBeenCalledOnce();
});

test('a panel whose node is gone closes like any other', async () => {
  const [closed, next] = [vi.fn(), vi.fn()];
  gg.eventManager.on('OrderWinHide', next);
  await open(ordered, closed);
  panelOf(ordered).destroy();
  await router().hideAsync({ panel: ordered });
  expect([closed, next].map((call) => call.mock.calls.length)).toEqual([1, 1]);
});

test('a panel shown again from inside its own hiding stays', async () => {
  await open(page);
  const node = panelOf(page);
  router().hide({ panel: page, onHided: () => router().show({ panel: page }) });
  await game.run(0.1);
  expect([node.isValid, router().getPanelState(page)]).toEqual([true, PanelStateEnum.Showed]);
});

test('a failed load leaves nothing behind and is tried again by the next one', async () => {
  const record: PanelRecord = { prefabPath: 'late/prefabs/late', layerZIndex: 400 };
  const loading = router().loadAsync(record);
  router().show({ panel: record });
  await expect(loading).rejects.toThrow();
  expect(router().getPanelState(record)).toBe(PanelStateEnum.LoadFailure);
  expect(router().showingPanelList).toEqual([]);
  serveBundles({ 'late/prefabs/late': spec('late') });
  await router().loadAsync(record);
  expect(router().getPanelState(record)).toBe(PanelStateEnum.LoadSuccess);
});

test('a panel that couldn’t be loaded ahead is loaded again only when it is opened', async () => {
  const ask = vi.spyOn(await assets.loadBundle('onMainCach3'), 'load').mockRejectedValue(new Error('lost'));
  // A second preload doesn't ask again.
  expect([await router().preload(popup), await router().preload(popup)]).toEqual([false, true]);
  expect(ask).toHaveBeenCalledTimes(1);
  ask.mockRestore();
  await open(popup);
});

test('a scene panel closes the others also while the game is paused', async () => {
  for (const record of [lobby, popup, second]) await open(record);
  director.pause();
  await open(battle);
  await game.run(0.1);
  expect(router().getShowPanel()).toEqual([lobby.prefabPath, battle.prefabPath]);
});
