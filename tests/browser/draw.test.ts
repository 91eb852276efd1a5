import type { Browser, Page } from 'playwright-core';
import type { ViteDevServer } from 'vite';
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { hasBrowser } from '#tests/kit/browser';
import { launchChromium, openPage } from '#tools/browser';
import { devServer } from '#tools/devServer';
import type { DrawKit } from './drawPage';

const GROUND = '#1b120a';
const RED = '#ff0000';
const GREEN = '#00ff00';
const BLUE = '#0000ff';

describe.skipIf(!hasBrowser)('drawing', () => {
  let server: ViteDevServer;
  let browser: Browser;
  let page: Page;
  let errors: string[];

  beforeAll(async () => {
    server = await devServer('test-modules');
    browser = await launchChromium();
    ({ page, errors } = await openPage(browser, server.resolvedUrls!.local[0]!, {
      path: 'tests/browser/drawPage.html',
    }));
    await page.waitForFunction(() => 'kit' in window);
  }, 900_000);

  afterAll(async () => {
    await browser?.close();
    await server?.close();
    expect(errors).toEqual([]);
  });

  beforeEach(() => page.evaluate(() => window.kit.director.scene!.destroyAllChildren()));

  /** Runs in the page, where `kit` holds the engine. */
  const draw = <T>(scene: (kit: DrawKit) => T): Promise<Awaited<T>> =>
    page.evaluate(`(${scene})(window.kit)`) as Promise<Awaited<T>>;

  test('places nodes with y up, turned counter-clockwise, mirrored, and clear parts showing through', async () => {
    const colors = await draw(({ director, plate, Node, colors }) => {
      const arm = new Node('arm');
      arm.setPosition(300, 300);
      arm.angle = 90;
      arm.setScale(-1, 1);
      director.scene!.addChild(arm);
      arm.addChild(plate(0xff0000, 100, 0, 40, 40));
      const clear = plate(0x0000ff, 600, 300);
      clear.setAnchor(0, 0);
      clear.opacity = 0;
      director.scene!.addChild(clear);
      return colors([300, 200], [300, 400], [650, 350]);
    });
    expect(colors).toEqual([RED, GROUND, GROUND]);
  });

  test('orders siblings by z-order, then by place, also when either changes', async () => {
    const seen = await draw(({ director, plate, colors }) => {
      const [red, green] = [plate(0xff0000, 300, 300), plate(0x00ff00, 300, 300)];
      director.scene!.addChild(red);
      director.scene!.addChild(green);
      const [plain] = colors([300, 300]);
      red.zIndex = 1;
      const [raised] = colors([300, 300]);
      red.zIndex = 0;
      red.siblingIndex = 99;
      return [plain, raised, ...colors([300, 300])];
    });
    expect(seen).toEqual([GREEN, RED, RED]);
  });

  test('shows long texts of every width on a screen with a fractional pixel ratio', async () => {
    const seen = await draw(({ director, renderer, Node, Label, colors }) => {
      const ratio = 1.625;
      renderer.resize(1280, 720, ratio);
      const node = new Node('text');
      node.setPosition(640, 360);
      const label = node.addComponent(Label, { size: 22, color: 0xff0000 });
      director.scene!.addChild(node);
      const found = Array.from({ length: 30 }, (_, i) => {
        label.text = '█'.repeat(20 + i);
        return colors([645 * ratio, 360 * ratio])[0];
      });
      renderer.resize(1280, 720, 1);
      return found;
    });
    expect(new Set(seen)).toEqual(new Set([RED]));
  });

  test('boxes cover their last pixel, also with a fractional pixel ratio', async () => {
    const seen = await draw(({ director, renderer, plate, colors }) => {
      const ratio = 1.625;
      renderer.resize(1280, 720, ratio);
      director.scene!.addChild(plate(0xff0000, 640, 360, 1280, 720));
      const [right, top] = [1280 * ratio - 1, 720 * ratio - 1];
      const corners = colors([0, 0], [right, 0], [0, top], [right, top]);
      renderer.resize(1280, 720, 1);
      return corners;
    });
    expect(seen).toEqual([RED, RED, RED, RED]);
  });

  test('shows what changed while it was hidden, switched off or out of the tree', async () => {
    const seen = await draw(({ director, plate, Box, colors }) => {
      const scene = director.scene!;
      const parent = plate(0xff0000, 300, 300);
      const child = plate(0x00ff00, 0, 0, 40, 40);
      parent.addChild(child);
      scene.addChild(parent);
      const at: [number, number][] = [
        [300, 300],
        [340, 340],
      ];
      const before = colors(...at);
      child.addChild(plate(0x0000ff, 0, 0, 10, 10));
      const grown = colors(...at);
      child.destroyAllChildren();
      parent.active = false;
      const hidden = colors(...at);
      child.getComponent(Box)!.enabled = false;
      parent.getComponent(Box)!.style = { fill: 0x0000ff };
      parent.active = true;
      const shown = colors(...at);
      parent.removeFromParent();
      const away = colors(...at);
      child.getComponent(Box)!.enabled = true;
      scene.addChild(parent);
      return [before, grown, hidden, shown, away, colors(...at)];
    });
    expect(seen).toEqual([
      [GREEN, RED],
      [BLUE, RED],
      [GROUND, GROUND],
      [BLUE, BLUE],
      [GROUND, GROUND],
      [GREEN, BLUE],
    ]);
  });

  test('shows a node that is activated late, with children that have moved to it meanwhile', async () => {
    const seen = await draw(({ director, plate, colors }) => {
      const late = plate(0xff0000, 300, 300);
      late.active = false;
      director.scene!.addChild(late);
      const guest = plate(0x00ff00, 600, 300, 40, 40);
      director.scene!.addChild(guest);
      const at: [number, number][] = [
        [300, 300],
        [340, 340],
        [600, 300],
      ];
      const before = colors(...at);
      guest.setPosition(0, 0);
      late.addChild(guest);
      const hidden = colors(...at);
      late.active = true;
      return [before, hidden, colors(...at)];
    });
    expect(seen).toEqual([
      [GROUND, GROUND, GREEN],
      [GROUND, GROUND, GROUND],
      [GREEN, RED, GROUND],
    ]);
  });

  test('tints only the node itself, while opacity reaches its children', async () => {
    const seen = await draw(({ director, plate, colors }) => {
      const parent = plate(0xffffff, 300, 300);
      parent.tint = 0xff0000;
      parent.addChild(plate(0xffffff, 0, 0, 40, 40));
      director.scene!.addChild(parent);
      const tinted = colors([300, 300], [340, 340]);
      parent.opacity = 0;
      return [...tinted, ...colors([300, 300])];
    });
    expect(seen).toEqual(['#ffffff', RED, GROUND]);
  });

  test('masks cut to their shape, also a hole inside another mask', async () => {
    const seen = await draw(({ director, plate, Mask, Node, colors }) => {
      const outer = new Node('outer');
      outer.setSize(200, 200);
      outer.setPosition(300, 300);
      outer.addComponent(Mask, { shape: 'ellipse' });
      const hole = new Node('hole');
      hole.setSize(40, 40);
      hole.addComponent(Mask, { inverted: true });
      hole.addChild(plate(0xff0000, 0, 0, 400, 400));
      outer.addChild(hole);
      director.scene!.addChild(outer);
      const cut = colors([300, 300], [360, 300], [390, 390], [450, 300]);
      hole.getComponent(Mask)!.enabled = false;
      return [...cut, ...colors([300, 300])];
    });
    expect(seen).toEqual([GROUND, RED, GROUND, GROUND, RED]);
  });

  test('pictures appear once their sheet has loaded, and keep their trimmed edges in every mode', async () => {
    const seen = await draw(async ({ director, Sprite, Node, colors, loaded }) => {
      const scene = director.scene!;
      const picture = { path: 'test/flag', width: 100, height: 100 };
      const modes = [
        {},
        { mode: 'filled', fill: 0.5 },
        { mode: 'filled', fillFrom: 'radial', fill: 0.5 },
        { mode: 'tiled' },
      ] as const;
      modes.forEach((mode, i) => {
        const node = new Node('flag');
        node.setSize(200, 200);
        node.setPosition(150 + i * 250, 300);
        node.addComponent(Sprite, { keepSize: true, picture, ...mode });
        scene.addChild(node);
      });
      const before = colors([100, 300]);
      await loaded();
      const plain = colors([55, 300], [75, 300], [225, 300], [245, 300]);
      const half = colors([325, 300], [475, 300]);
      const round = colors([575, 300], [725, 300]);
      const tiled = colors([802, 250], [825, 250], [875, 250], [925, 250]);
      return { before, plain, half, round, tiled };
    });
    expect(seen).toEqual({
      before: [GROUND],
      plain: [GROUND, RED, BLUE, GROUND],
      half: [RED, GROUND],
      round: [GROUND, BLUE],
      tiled: [GROUND, RED, BLUE, RED],
    });
  });

  test('a picture that is still loading when its node is switched off is let go', async () => {
    const isKept = await draw(async ({ director, renderer, Sprite, Node, loaded }) => {
      const { pictures } = renderer;
      director.step(0);
      pictures.freeUnused();
      const node = new Node('flag');
      node.addComponent(Sprite, { picture: { path: 'test/flag', width: 100, height: 100 } });
      director.scene!.addChild(node);
      director.step(0);
      node.active = false;
      director.step(0);
      await loaded();
      pictures.freeUnused();
      const held = pictures.hold('test/flag', () => {});
      const wasThere = held.texture !== null;
      held.letGo();
      return wasThere;
    });
    expect(isKept).toBe(false);
  });

  test('a picture that fills around its middle shows the right part of itself after each change', async () => {
    const seen = await draw(async ({ director, Sprite, Node, colors, loaded }) => {
      const node = new Node('flag');
      node.setSize(200, 200);
      node.setPosition(300, 300);
      const picture = { path: 'test/flag', width: 100, height: 100 };
      const sprite = node.addComponent(Sprite, {
        keepSize: true,
        picture,
        mode: 'filled',
        fillFrom: 'radial',
        fill: 0.3,
      });
      director.scene!.addChild(node);
      await loaded();
      return [0.3, 1].map((fill) => {
        sprite.fill = fill;
        return colors([330, 350], [330, 250], [270, 250], [270, 350]);
      });
    });
    expect(seen).toEqual([
      [BLUE, GROUND, GROUND, GROUND],
      [BLUE, BLUE, RED, RED],
    ]);
  });

  test('a mask cuts the picture of its own node, and children that come later', async () => {
    const seen = await draw(async ({ director, plate, Mask, Node, Sprite, colors, loaded }) => {
      const node = new Node('flag');
      node.setSize(200, 100);
      node.setPosition(300, 300);
      node.addComponent(Sprite, { keepSize: true, picture: { path: 'test/flag', width: 100, height: 100 } });
      node.addComponent(Mask, { shape: 'ellipse' });
      director.scene!.addChild(node);
      await loaded();
      const points: [number, number][] = [
        [230, 337],
        [250, 330],
        [350, 270],
        [370, 263],
      ];
      const alone = colors(...points);
      node.addChild(plate(0x00ff00, 0, 0, 400, 400));
      return [alone, colors(...points)];
    });
    expect(seen).toEqual([
      [GROUND, RED, BLUE, GROUND],
      [GROUND, GREEN, GREEN, GROUND],
    ]);
  });

  test('a cut picture stays while sparks that are switched off fly on at its place', async () => {
    const seen = await draw(async ({ director, Mask, Node, Particles, Sprite, colors, loaded }) => {
      const node = new Node('flag');
      node.setSize(100, 100);
      node.setPosition(300, 300);
      director.scene!.addChild(node);
      node.addComponent(Sprite, { keepSize: true, picture: { path: 'test/flag', width: 100, height: 100 } });
      node.addComponent(Mask, { shape: 'ellipse' });
      node.addComponent(Particles).enabled = false;
      await loaded();
      return [colors([280, 300]), colors([280, 300])];
    });
    expect(seen).toEqual([[RED], [RED]]);
  });

  test('draws nothing while nothing changes', async () => {
    const draws = await draw(({ director, plate }) => {
      const node = plate(0xff0000, 300, 300);
      director.scene!.addChild(node);
      director.step(0);
      const { prototype } = WebGL2RenderingContext;
      const { drawElements } = prototype;
      let count = 0;
      prototype.drawElements = function (...values) {
        count++;
        return drawElements.apply(this, values);
      };
      for (let i = 0; i < 10; i++) director.step(0);
      const idle = count;
      node.x++;
      director.step(0);
      prototype.drawElements = drawElements;
      return [idle, count > 0];
    });
    expect(draws).toEqual([0, true]);
  });

  test('the mouse reaches the node under it, and a text field takes letters up to its limit', async () => {
    await draw(({ director, plate, EditBox, Label }) => {
      const box = plate(0x0000ff, 300, 600, 200, 40);
      const label = box.addComponent(Label, { grow: 'shrink' });
      box.addComponent(EditBox, { label, limit: 3 });
      director.scene!.addChild(box);
      director.step(0);
    });
    const text = () => draw(({ director, EditBox }) => director.scene!.getComponentInChildren(EditBox)!.text);
    const fields = () => page.locator('input').count();
    await page.mouse.click(300, 600);
    expect(await fields()).toBe(0);
    await page.mouse.click(300, 120);
    expect(await page.locator('input').boundingBox()).toEqual({ x: 200, y: 100, width: 200, height: 40 });
    // Safari 16.0 has no `isComposing` in its input events.
    await page.evaluate(() => Object.defineProperty(InputEvent.prototype, 'isComposing', { value: undefined }));
    const session = await page.context().newCDPSession(page);
    await session.send('Input.imeSetComposition', { text: 'zhong', selectionStart: 5, selectionEnd: 5 });
    expect(await page.locator('input').inputValue()).toBe('zhong');
    await page.keyboard.press('Escape');
    await page.keyboard.insertText('种子🌱花园');
    expect(await text()).toBe('种子🌱');
    await page.keyboard.press('Enter');
    expect(await fields()).toBe(0);
    await page.mouse.click(300, 120);
    await page.keyboard.press('Backspace');
    await page.mouse.click(800, 600);
    expect([await fields(), await text()]).toEqual([0, '种子']);
  });

  test('follows the window, and is drawn for the pixels of the screen', async () => {
    const session = await page.context().newCDPSession(page);
    const metrics = { width: 600, height: 600, deviceScaleFactor: 2, mobile: false };
    await session.send('Emulation.setDeviceMetricsOverride', metrics);
    await page.waitForFunction(() => document.querySelector('canvas')!.width === 1200);
    const seen = await draw(({ services, renderer }) => [
      services.screen.width,
      services.screen.height,
      renderer.density,
    ]);
    expect(seen).toEqual([1280, 1280, 1200 / 1280]);
    // Zoomed, the page is smaller, and the screen has as many pixels.
    const zoomed = { ...metrics, width: 300, height: 300, deviceScaleFactor: 4 };
    await session.send('Emulation.setDeviceMetricsOverride', zoomed);
    await page.waitForFunction(() => innerWidth === 300);
    const width = await page.evaluate(async () => {
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
      return document.querySelector('canvas')!.clientWidth;
    });
    expect(width).toBe(300);
    await session.send('Emulation.clearDeviceMetricsOverride');
  });

  test('a film plays in the place of its node, and is gone with it', async () => {
    const seen = await draw(async ({ VideoPlayer, director, instantiate, use }) => {
      // A short clip of a canvas. On a busy machine it takes a while until the recorder has a few frames.
      const picture = document.createElement('canvas');
      const pen = picture.getContext('2d')!;
      const recorder = new MediaRecorder(picture.captureStream(30));
      const parts: Blob[] = [];
      recorder.ondataavailable = ({ data }) => parts.push(data);
      recorder.start(40);
      for (let i = 0; i < 12 || new Blob(parts).size < 3000; i++) {
        pen.fillStyle = i % 2 ? 'red' : 'blue';
        pen.fillRect(0, 0, 300, 150);
        await new Promise((next) => setTimeout(next, 40));
      }
      await new Promise((stopped) => {
        recorder.onstop = stopped;
        recorder.stop();
      });
      const url = URL.createObjectURL(new Blob(parts, { type: recorder.mimeType }));

      const node = instantiate({
        name: 'film',
        size: [400, 200],
        at: [640, 360],
        components: [use(VideoPlayer, { url })],
      });
      const player = node.needComponent(VideoPlayer);
      player.isMuted = true;
      const told = (event: 'videoReady' | 'videoEnded') => new Promise<void>((ok) => node.on(event, ok, node));
      const [ready, ended] = [told('videoReady'), told('videoEnded')];
      director.scene!.addChild(node);
      await ready;
      player.play();
      await ended;
      const film = document.querySelector('video')!;
      const result = {
        time: player.time > 0,
        isPlaying: player.isPlaying,
        width: film.clientWidth > film.clientHeight,
      };
      const failed = new Promise<void>((ok) => node.on('videoFailed', ok, node));
      player.url = 'data:video/mp4;base64,';
      await failed;
      node.destroy();
      return { ...result, left: document.querySelectorAll('video').length };
    });
    expect(seen).toEqual({ time: true, isPlaying: false, width: true, left: 0 });
  });

  test('a picture that is freed gives its memory back at once', async () => {
    const widths = await draw(async ({ loaded, renderer }) => {
      renderer.pictures.freeUnused();
      const made: ImageBitmap[] = [];
      const make = window.createImageBitmap;
      window.createImageBitmap = async (...source: unknown[]) => {
        const bitmap: ImageBitmap = await Reflect.apply(make, window, source);
        made.push(bitmap);
        return bitmap;
      };
      await loaded();
      window.createImageBitmap = make;
      const shown = made.map(({ width }) => width > 0);
      renderer.pictures.freeUnused();
      return [shown, made.map(({ width }) => width)];
    });
    expect(widths).toEqual([[true], [0]]);
  });
});
