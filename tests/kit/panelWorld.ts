import { vi } from 'vitest';
import { assets, director, instantiate, type Node, TouchBlocker, use } from '#engine';
import { Finger, type Spot } from '#src/engine/headless/finger';
import { settled } from '#src/engine/headless/Headless';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { makeTzUtils } from '#src/framework/TzUtils';
import { buildNavigation } from '#src/start/navigation/root';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { gameBundles } from '#src/start/packages/gameBundles';
import { fill } from '#src/ui/kit/basic';
import { playerWorld } from '#tests/player/fixture';
import { prefabModules } from './prefabs';
import { loadSheets } from './sheets';

/** Covers the screen as closed curtains do; the returned function uncovers it. */
export function coverScreen(): () => void {
  const { height, width } = director.scene!;
  const curtain = instantiate({ name: 'curtain', size: [2 * width, 2 * height], components: [use(TouchBlocker)] });
  director.scene!.addChild(curtain);
  return () => curtain.destroy();
}

/** A player in a game whose panels open as they do on the screen. */
export async function panelWorld(world: Parameters<typeof playerWorld>[0] = {}) {
  const player = await playerWorld(world);
  const { clock, toasts } = player;
  loadSheets();
  gg.tzUtils = {
    ...makeTzUtils(),
    showToast: (text) => void toasts.push(text),
    // Curtains are modules too, which take real time to load.
    showCommonAniFadein: async (_cover, done) => done?.(),
    playCommonOpenPageAni: async (_panel, done) => done?.(),
  };
  assets.setSource(gameBundles(prefabModules, { base: '', bundles: {} }));
  buildNavigation();
  const canvas = instantiate({ name: 'Canvas', size: [1280, 720], components: [fill] });
  director.scene!.addChild(canvas);
  gg.panelRouter.init(canvas, false);

  /** Lets time pass, with frames and everything awaited. */
  async function run(seconds: number): Promise<void> {
    for (let left = seconds; left > 0; left -= 0.05) {
      await settled();
      clock.advance(50);
      director.step(0.05);
    }
    await settled();
  }

  const panelOf = (panel: PanelRecord): Node => {
    const node = gg.panelRouter.getPanel(panel);
    if (!node) throw new Error(`${panel.prefabPath} isn't open`);
    return node;
  };

  const finger = new Finger();

  return {
    ...player,
    run,
    panelOf,
    tap(spot: Spot): void {
      finger.press(spot);
      finger.release();
    },
    /** Presses the finger at the first spot, moves it to the second, and lifts it there unless `holds` is set. */
    drag(from: Spot, to: Spot, { holds = false } = {}): void {
      finger.press(from);
      finger.moveTo(to, 5);
      if (!holds) finger.release();
    },
    isOpen: (panel: PanelRecord): boolean => gg.panelRouter.isShow({ panel }),
    async open<D>(panel: PanelRecord<D>, data?: NoInfer<D>, onClosed?: () => void): Promise<Node> {
      // Modules take real time to load.
      await gg.panelRouter.loadAsync(panel);
      ViewMgr.Inst.showResViewWindow(panel, null, data, true, onClosed);
      await run(0.6);
      return panelOf(panel);
    },
    /** Panels that are asked for from now on don't open; they are only written down. */
    catchOpenings() {
      const asked: { panel: PanelRecord; data: unknown; shown?: (() => void) | null; closed?: (() => void) | null }[] =
        [];
      vi.spyOn(ViewMgr.Inst, 'showResViewWindow').mockImplementation((panel, shown, data, _order, closed) => {
        asked.push({ panel, data, shown, closed });
      });
      return asked;
    },
  };
}
