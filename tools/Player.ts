import { errors, type Page } from 'playwright-core';
import type { Node } from '#engine';
import { PLANT_PRICE } from '#src/battle/core/side/trading';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';

/** Names of the offers and letters that open in the lobby by themselves, sooner or later. */
const greetings = (
  [
    'chapterGifts',
    'firstCharge',
    'gongGao',
    'lifetime',
    'normalCardPopup',
    'peakInvite',
    'pvpInviteBook',
    'pvpNewSeason',
    'pvpSoloInviteBook',
    'rechargeActivity',
    'RecommonPlantActivity',
    'RisingStarStart',
    'RisingWeekStart',
    'teamEditReplaceTip',
    'towerInvite',
    'WorldBossInvite',
  ] as const
).map((name) => PanelConfigs[name].prefabPath.split('/').at(-1)!);
/**
 * How long the player waits for something on the screen. If it doesn't come, the player taps again and waits once more,
 * `TURNS` times in all.
 */
const PATIENCE_MS = 15_000;
const TURNS = 12;
/**
 * The player pauses this long before tapping something else within `NEAR` pixels of the last tap: it may have only just
 * appeared there.
 */
const REACTION_MS = 700;
const NEAR = 70;
const THANKS = 'commonGotTips/confirm';
const putsAway = greetings.flatMap((name) => [`${name}/_btClose`, `${name}/_btConfirm`]);

const LOBBY = 'MainUI';
const panelOf = (path: string): string => path.split('/')[0]!;

/** Asks the page something, and asks again when a reload has cut off the question. */
async function insist<T>(ask: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await ask();
    } catch (error) {
      if (!String(error).includes('because of a navigation')) throw error;
    }
  }
}

/** A point of the page, in pixels. The page is as large as the game's design. */
interface Place {
  x: number;
  y: number;
}

/** A thing, and where it can be touched. */
interface Found extends Place {
  path: string;
}

declare global {
  interface Window {
    /**
     * `GameView/shopNode/cell0`: a panel, then the names or places that lead to the thing. `notice` is the message that
     * floats over all panels. Null when it isn't shown.
     */
    findThing(path: string): Node | null;
    /** Where the player can touch the thing; null while that isn't possible. */
    placeOf(path: string): Place | null;
    textOf(path: string): string;
    /**
     * What the next press is meant for. If it has gone from there, the page doesn't feel the press, which would hit
     * something else.
     */
    aim?: Found | null;
    /** Whether the last press with an `aim` was felt. */
    isHit?: boolean;
    /** What `Math.random()` returns, from 0 to 1. While it is undefined, chance decides. */
    luck?: number;
    /** Game seconds per real second, whatever speed the game itself sets. */
    pace?: number;
  }
}

/** Adds the functions above to `window`. Runs in the page before the game loads. */
export function openEyes(): void {
  const chance = Math.random;
  // The numbers differ a little, since they tell apart requests of the same millisecond.
  Math.random = () => (window.luck === undefined ? chance() : window.luck + chance() / 1e6);
  let timer = 0;
  Object.defineProperty(window, 'pace', {
    // The timer runs only once a pace is set: otherwise the bench would measure it in its frames.
    set(pace: number) {
      clearInterval(timer);
      if (pace) timer = window.setInterval(() => window.gg?.tzUtils.setSystemTimeScale(pace), 20);
    },
  });
  window.findThing = (path) => {
    const [panel, ...names] = path.split('/');
    const prefabPath = window.gg?.panelRouter.getShowPanel().find((shown) => shown.endsWith(`/${panel}`));
    let node = prefabPath ? window.gg.panelRouter.getPanel({ prefabPath, layerZIndex: 0 }) : messageOf(panel!);
    for (const name of names) node = (/^\d+$/.test(name) ? node?.children[+name] : node?.descendant(name)) ?? null;
    return node?.activeInTree ? node : null;
  };
  const messageOf = (name: string): Node | null => {
    const router = window.gg?.panelRouter;
    const [prefabPath] = router?.getShowPanel() ?? [];
    let node = prefabPath ? router.getPanel({ prefabPath, layerZIndex: 0 }) : null;
    while (node && node.name !== 'Canvas') node = node.parent;
    return node?.child(name) ?? null;
  };
  window.textOf = (path) => {
    const texts = [...(window.findThing(path)?.walk() ?? [])].flatMap(({ components }) =>
      components.flatMap((part) => ('text' in part ? String(part.text) : [])),
    );
    return texts.join(' ').trim();
  };
  /** What lies behind a closed curtain can't be touched. */
  const isClosed = (curtain: Node): boolean =>
    curtain.name.startsWith('commonAni') && !!curtain.descendant('guard')?.activeInTree;
  window.placeOf = (path) => {
    const node = window.findThing(path);
    if (!node) return null;
    const router = window.gg.panelRouter;
    const [top] = router
      .getShowPanel()
      .flatMap((prefabPath) => router.getPanel({ prefabPath, layerZIndex: 0 }) ?? [])
      // A page hides the popups that opened before it.
      .filter(({ activeInTree }) => activeInTree)
      .sort((a, b) => b.parent!.zIndex - a.parent!.zIndex || b.siblingIndex - a.siblingIndex);
    // For a moment after it has come, the lobby ignores touches.
    const isCovered = top!.child('flagBtn')?.getComponent('TouchBlocker')?.enabled;
    if (![...top!.walk()].includes(node) || isCovered) return null;
    let [x, y] = [(0.5 - node.anchorX) * node.width, (0.5 - node.anchorY) * node.height];
    for (let n: Node | null = node; n; n = n.parent) {
      // Before something grows or fades in, nobody can see where it is.
      if (n.opacity === 0 || n.scaleX === 0) return null;
      if (n.name === 'Canvas' && (n.child('_bkNode_block')?.active || n.children.some(isClosed))) return null;
      [x, y] = [n.x + x * n.scaleX, n.y + y * n.scaleY];
    }
    // Held upright, the page shows the game on its side.
    return innerHeight > innerWidth ? { x: y, y: x } : { x, y: 720 - y };
  };
  const feel = (event: PointerEvent): void => {
    const { aim } = window;
    if (!aim) return;
    const place = window.placeOf(aim.path);
    // Some things sway for ever.
    window.isHit = !!place && Math.hypot(place.x - aim.x, place.y - aim.y) < 10;
    window.aim = null;
    if (!window.isHit) event.stopImmediatePropagation();
  };
  addEventListener('pointerdown', feel, true);
}

/** Returns those of the `paths` whose things can be touched and hold still. */
async function findStill(paths: readonly string[]): Promise<Found[]> {
  const before = paths.map((path) => window.placeOf(path));
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
  return paths.flatMap((path, i) => {
    const [place, last] = [window.placeOf(path), before[i]];
    return place && last && Math.hypot(place.x - last.x, place.y - last.y) < 4 ? [{ ...place, path }] : [];
  });
}

/** Plays the game in a page as a person would: looks at the screen and uses the mouse. */
export class Player {
  private _tapped = '';
  private _pressed: Found = { x: 0, y: 0, path: '' };
  /** Panels that the player has tapped in since leaving the lobby: they aren't closed like unwanted offers. */
  private readonly _visited = new Set<string>();

  constructor(readonly page: Page) {}

  async sees(path: string): Promise<void> {
    await this._expect(path, (timeout) =>
      this.page.waitForFunction((what) => window.findThing(what) !== null, path, { timeout }),
    );
  }

  async reads(path: string, text = ''): Promise<void> {
    await this._expect(path, (timeout) =>
      this.page.waitForFunction(
        ([what, wanted]) => window.textOf(what) !== '' && window.textOf(what).includes(wanted),
        [path, text] as const,
        { timeout },
      ),
    );
  }

  /**
   * Waits for something that follows a tap. If it doesn't come, closes what has opened by itself, or repeats the tap: the
   * server's answer to it may be lost.
   */
  private async _expect<T>(path: string, wait: (timeout: number) => Promise<T>): Promise<T> {
    for (let turn = 1; turn < TURNS; turn++) {
      try {
        return await wait(PATIENCE_MS);
      } catch (error) {
        if (!(error instanceof errors.TimeoutError)) throw error;
        const [way] = await this.page.evaluate(findStill, [...this._uninvited(path), this._tapped].filter(Boolean));
        if (way) await this._press(way);
      }
    }
    return wait(PATIENCE_MS);
  }

  /** Taps one thing after the other, each as soon as it can be touched. */
  async tap(...paths: string[]): Promise<void> {
    for (const path of paths) {
      await this._touch(path);
      this._tapped = path;
      if (panelOf(path) === LOBBY) this._visited.clear();
      this._visited.add(panelOf(path));
    }
  }

  /** Writes into a text field, over which the page lays one of its own for that. */
  async write(path: string, words: string): Promise<void> {
    await this.tap(path);
    await this._expect(path, (timeout) => this.page.waitForSelector('#game input', { timeout }));
    await this.page.keyboard.type(words);
  }

  async drag(from: string, to: string): Promise<void> {
    await this._touch(from, await this._reach(to));
  }

  private async _touch(path: string, end?: Place): Promise<void> {
    while (!(await this._press(await this._reach(path), end)));
  }

  /**
   * Presses a thing, and draws it to `end` if that is given. Returns false if the thing has gone since the player looked
   * at it: a busy page may take long until it hears of the press.
   */
  private async _press(thing: Found, end?: Place): Promise<boolean> {
    const { mouse } = this.page;
    const { path, x, y } = thing;
    const last = this._pressed;
    this._pressed = thing;
    if (path !== last.path && Math.hypot(x - last.x, y - last.y) < NEAR) await this.page.waitForTimeout(REACTION_MS);
    await insist(() => this.page.evaluate((aim) => void Object.assign(window, { aim }), thing));
    await mouse.move(x, y);
    await mouse.down();
    if (end) await mouse.move(end.x, end.y, { steps: 4 });
    await mouse.up();
    // The tap may have loaded the page anew.
    return insist(() => this.page.evaluate(() => window.isHit !== false));
  }

  /** Taps the tab with this caption, wherever it stands in its row. */
  async turnTo(row: string, caption: string): Promise<void> {
    const tab = await this.page.waitForFunction(
      ([tabs, wanted]) => {
        const paths = Array.from({ length: 12 }, (_, i) => `${tabs}/${i}/_btTab`);
        return paths.find((path) => window.textOf(path).includes(wanted));
      },
      [row, caption] as const,
    );
    await this.tap((await tab.jsonValue())!);
  }

  /**
   * Returns the buttons that close what opens by itself: rewards, which may come late, and offers and letters. Those in
   * panels that these `paths` lead to are left out, and offers and letters that the player has opened.
   */
  private _uninvited(...paths: string[]): string[] {
    const panels = paths.map(panelOf);
    const wanted = panels.includes(LOBBY) ? panels : [...panels, ...this._visited];
    const rewards = panels.includes(panelOf(THANKS)) ? [] : [THANKS];
    return [...rewards, ...putsAway.filter((way) => !wanted.includes(panelOf(way)))];
  }

  /** Drags plants from the shop into the row, and repeats a drag that had no effect. */
  async buy(...places: number[]): Promise<void> {
    for (const place of places) {
      const cell = `cell${place}`;
      while ((await this.run()).shop[place]) {
        await this.drag(`GameView/shopNode/${cell}`, `GameView/buyedNode/${cell}`);
        await this.page.waitForTimeout(500);
      }
    }
  }

  /** Taps those of the `ways` that are on the screen, and what opens by itself, in turn, until `isThere` holds. */
  async go(ways: readonly string[], isThere: string | (() => Promise<boolean>)): Promise<void> {
    const arrived = typeof isThere === 'string' ? () => this.has(isThere) : isThere;
    const all = [...ways, ...this._uninvited(...ways, ...(typeof isThere === 'string' ? [isThere] : []))];
    for (let turn = 0; !(await arrived()); turn++) {
      const places = await insist(() => this.page.evaluate(findStill, all));
      const place = places[turn % places.length];
      if (place) await this._press(place);
      await this.page.waitForTimeout(200);
    }
  }

  /** Buys plants as long as there are places, sunshine and offers. */
  async fillRow(game = 'GameView'): Promise<void> {
    for (;;) {
      const { row, shop, sunshine } = await this.run();
      const [place, offer] = [row.indexOf(null), shop.findIndex(Boolean)];
      const cells = [`${game}/shopNode/cell${offer}`, `${game}/buyedNode/cell${place}`] as const;
      if (place < 0 || offer < 0 || sunshine < PLANT_PRICE || !(await this.has(...cells))) return;
      await this.drag(...cells);
      await this.page.waitForTimeout(500);
    }
  }

  /** Goes from the lobby into a new run, or up to the question whether to continue an unfinished one. */
  async enterRun(): Promise<void> {
    await this.tap('MainUI/btnMaoXian');
    await this.startRun('MainUI/btnMaoXian');
  }

  async startRun(...before: string[]): Promise<void> {
    // Until the server has said whether a run waits, a tap on the start button only shows a toast. If the server stays
    // silent, it takes another tap.
    await this.go(['Adventure/_btStart', ...before], () => this.has('GameView', 'Adventure/continueGame'));
  }

  async goOnWithRun(): Promise<void> {
    await this.enterRun();
    await this.tap('Adventure/_btNo');
    await this.sees('GameView/startBtn');
  }

  has(...paths: string[]): Promise<boolean> {
    return insist(() => this.page.evaluate((any) => any.some((path) => window.findThing(path)), paths));
  }

  /** Waits until the thing can be touched and holds still. What opens by itself meanwhile is closed. */
  private async _reach(path: string): Promise<Found> {
    const others = this._uninvited(path);
    for (;;) {
      const found = await this._expect(path, (timeout) =>
        this.page.waitForFunction(
          ([paths, memory]) => {
            const before = memory.last;
            const now = paths.map((one) => ({ ...window.placeOf(one)!, path: one })).find(({ x }) => x !== undefined);
            memory.last = now;
            return now && before?.path === now.path && before.x === now.x && before.y === now.y && now;
          },
          [[path, ...others], {} as { last?: Found }] as const,
          { timeout },
        ),
      );
      const thing = (await found.jsonValue()) as Found;
      if (thing.path === path) return thing;
      await this._press(thing);
    }
  }

  /**
   * Returns how the run stands. The row goes from the front to the back, with the copies that each unit has eaten;
   * frozen offers are marked with a star.
   */
  run() {
    return this.page.evaluate(() => {
      const hub = window.gg.gameMgr;
      const { buyedPlants, shopPlants } = hub.battle.left;
      return {
        sunshine: hub.getJBNum(),
        lives: hub.getLifeNum(),
        results: hub.gettRoundsType(),
        row: buyedPlants.map((unit) => unit && `${unit.name}+${unit.getAllEatNum()}`),
        shop: shopPlants.map(({ plantData, suo }) => plantData && `${plantData.action}${suo ? '*' : ''}`),
      };
    });
  }

  /** Sets the opponent of the coming fights. */
  meet(lineup: string): Promise<void> {
    return this.page.evaluate((text) => {
      window.gg.gameMgr.debugRightList = text;
    }, lineup);
  }

  loseLives(count: number): Promise<void> {
    return this.page.evaluate((lives) => window.gg.gameMgr.subLifeNum(lives), count);
  }

  set(values: Pick<Window, 'luck' | 'pace'>): Promise<void> {
    return this.page.evaluate((given) => void Object.assign(window, given), values);
  }
}
