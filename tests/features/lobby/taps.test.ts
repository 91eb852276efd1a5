import { expect, test, vi } from 'vitest';
import { type Node, seededRandom } from '#engine';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { loadedPrefabs } from '#tests/kit/loadedPrefabs';
import { regular } from '#tools/regular';
import { PlayedGame } from '#tools/runs/PlayedGame';
import { touchable } from '#tools/runs/tapper';

const spirit = (id: number) => [id, JSON.stringify({ id, level: 3, excessCardsNum: 9 })];
const wealthy = {
  account: {
    goldCoin: 20_000,
    diamonds: 2000,
    userGoldSeed: 60,
    userCupNum: 900,
    userMaxCupNum: 900,
    userCardMap: Object.fromEntries(Array.from({ length: 25 }, (_, i) => spirit(i + 1))),
  },
  save: { ...regular, roundAllNum: 20 },
};

const wayOut = /close|confirm|continue|receive|left|ground|^bg$/i;

test('whatever is tapped in the lobby and beyond, the player comes back and has lost nothing', {
  timeout: 900_000,
}, async () => {
  for (const method of ['log', 'debug', 'info', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
  const game = new PlayedGame(3, 15);
  const random = seededRandom(3);
  const any = <T>(list: readonly T[]): T | undefined => list[Math.floor(random() * list.length)];
  const spots = (): Node[] => {
    const router = gg.panelRouter;
    const panels = router.getShowPanel().flatMap((prefabPath) => router.getPanel({ prefabPath, layerZIndex: 0 }) ?? []);
    const seen = panels.filter(({ activeInTree }) => activeInTree);
    const [top] = seen.sort((a, b) => b.parent!.zIndex - a.parent!.zIndex || b.siblingIndex - a.siblingIndex);
    // Without the exit button, which reloads the page.
    return top ? touchable(top).filter(({ name }) => !name.startsWith('_btExit')) : [];
  };
  await game.start(loadedPrefabs, wealthy);
  while (!game.panels.includes('MainUI')) await game.pass(1);

  for (let taps = 0; taps < 1500; taps++) {
    const spot = any(spots());
    if (spot) game.screen.tap(spot);
    await game.pass(any([0.1, 0.2, 0.4, 1.5])!);
    // Leaves runs at once: other tests play them.
    if (game.panels.some((name) => /GameView$/.test(name))) {
      ViewMgr.Inst.backMain();
      await game.pass(3);
    }
  }
  await game.pass(30);
  expect(findCanvas()!.child('_bkNode_block')?.active ?? false).toBe(false);
  for (let steps = 0; steps < 300 && game.panels.join() !== 'MainUI'; steps++) {
    const spot = any(spots().filter(({ name }) => wayOut.test(name)));
    if (spot) game.screen.tap(spot);
    await game.pass(1);
  }
  expect([game.panels, game.leftovers]).toEqual([['MainUI'], []]);
  // What was claimed on the way out may not be answered yet.
  await game.pass(30);
  const { JB, TL } = gg.userMgr;
  const own = [JB, gg.userMgr.getServerData().diamonds];
  const { diamonds, goldCoin, physicalStrengthData } = await game.account();
  expect(own).toEqual([goldCoin, diamonds]);
  // The next point of stamina may have come since the last request.
  expect(Math.abs(TL - physicalStrengthData.userPhysicalStrength)).toBeLessThan(2);
  await game.end();
});
