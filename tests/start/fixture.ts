import { assets, type BundleOpener, type BundleSource, director, type NodeSpec, Prefab, use } from '#engine';
import { makeBattle } from '#src/battle/run/makeBattle';
import { buildRun } from '#src/battle/run/root';
import { settled } from '#src/engine/headless/Headless';
import type { PanelRecord } from '#src/framework/contracts';
import { loadingWhile } from '#src/framework/feedback/windowLoading';
import { gg } from '#src/framework/gg';
import { getPanelBundleName } from '#src/framework/loading/resourcePath';
import { PanelComponent, type ShowRequest } from '#src/framework/panels/PanelComponent';
import type { TzUtils } from '#src/framework/TzUtils';
import type { UserMgr } from '#src/player/UserMgr';
import { buildNavigation } from '#src/start/navigation/root';
import { platformWorld } from '#tests/platform/fixture';

export class TestPanel extends PanelComponent {
  static override readonly className: string = 'TestPanel';
  /** What the panels were shown with, in order. */
  static shown: unknown[] = [];
  override show({ data, onShowed }: ShowRequest): void {
    TestPanel.shown.push(data);
    onShowed();
  }
}

const spec = (name: string): NodeSpec => ({ name, components: [use(TestPanel)] });

interface World {
  panels?: readonly PanelRecord[];
  /** The player's record, as far as the test needs it. */
  player?: Partial<UserMgr>;
}

/** A game that has started, with these panels and a network that a test can cut. */
export function startedGame({ panels = [], player = {} }: World = {}) {
  const world = platformWorld();
  const { server, toasts, clock } = world;
  const there = new Map<string, NodeSpec>();
  const state = { loads: [] as string[], isOffline: false, isBlocked: false, isOverlaid: false, waits: 0 };
  const add = (record: PanelRecord): void => {
    const { bundle, panel } = getPanelBundleName(record);
    there.set(`${bundle}/${panel}`, spec(record.prefabPath));
  };
  panels.forEach(add);
  const open: BundleOpener = async (bundle) => {
    state.loads.push(bundle);
    if (state.isOffline) throw new Error('offline');
    return {
      list: () => [],
      load: async (path) => {
        const found = there.get(`${bundle}/${path}`);
        if (!found) throw new Error(`no ${path} in ${bundle}`);
        return new Prefab(found);
      },
    } satisfies BundleSource;
  };
  assets.setSource(Object.assign(open, { hasPrefab: (path: string) => there.has(path) }));
  TestPanel.shown = [];
  const blockWhile: TzUtils['blockWhile'] = async (work) => {
    state.isBlocked = true;
    try {
      return await work();
    } finally {
      state.isBlocked = false;
    }
  };
  const tools: Partial<TzUtils> = {
    showToast: (text) => void toasts.push(text),
    showBlock: async () => {
      state.isBlocked = true;
    },
    isBlocked: () => state.isBlocked,
    hideBlock: () => {
      state.isBlocked = false;
    },
    blockWhile,
    blockForAnswer: (ask) => {
      state.waits++;
      return blockWhile(ask);
    },
    showWindowLoading: () => {
      state.isOverlaid = true;
    },
    hideWindowLoading: () => {
      state.isOverlaid = false;
    },
    loadingWhile,
    showCommonAni: (_reveal, done) => done?.(),
  };
  Object.assign(gg.tzUtils, tools);
  gg.userMgr = player as UserMgr;
  gg.panelRouter.init(director.scene!, false);
  buildRun();
  gg.gameMgr.useBattles(makeBattle);
  buildNavigation();

  /** Lets time pass, with frames and everything awaited. */
  async function pass(ms: number): Promise<void> {
    for (let left = ms; left > 0; left -= 100) {
      await settled();
      clock.advance(Math.min(left, 100));
      director.step(Math.min(left, 100) / 1000);
    }
    await settled();
  }
  const isOpen = (panel: PanelRecord): boolean => gg.panelRouter.isShow({ panel });
  const close = async (panel: PanelRecord): Promise<void> => {
    gg.panelRouter.hide({ panel });
    await pass(100);
  };
  return { state, server, toasts, add, pass, isOpen, close, console: world.console };
}
