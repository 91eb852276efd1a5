import type { PictureIndex, PictureManifest } from '#engine';
import * as engine from '#engine';
import { bootBrowser } from '#src/engine/browser/bootBrowser';

/** Two halves, red and blue, with a transparent edge of 10 units that was cut off. */
const manifest: PictureManifest = {
  scale: 1,
  pages: ['page.png'],
  pictures: { flag: { page: 0, x: 20, y: 10, w: 80, h: 80, width: 100, height: 100, left: 10, top: 10 } },
};
const index: PictureIndex = { base: 'test:', bundles: { test: 'test.json' } };

async function page(): Promise<ArrayBuffer> {
  const canvas = new OffscreenCanvas(120, 100);
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#00ff00';
  context.fillRect(0, 0, 120, 100);
  context.fillStyle = '#ff0000';
  context.fillRect(20, 10, 40, 80);
  context.fillStyle = '#0000ff';
  context.fillRect(60, 10, 40, 80);
  return (await canvas.convertToBlob()).arrayBuffer();
}

const { canvas, renderer } = await bootBrowser('#game', { pictures: index });
let isOnline = false;
engine.services.fetchData = async (url) => {
  if (url === 'test:test.json') return new TextEncoder().encode(JSON.stringify(manifest)).buffer as ArrayBuffer;
  if (url === 'test:page.png' && isOnline) return page();
  isOnline = true;
  throw new Error(`no ${url}`);
};

const { director, Node, Box } = engine;

const kit = {
  ...engine,
  renderer,

  /** A node of one colour whose middle lies at a point of the screen; y points up. */
  plate(color: number, x: number, y: number, width = 100, height = 100): engine.Node {
    const node = new Node(color.toString(16));
    node.setSize(width, height);
    node.setPosition(x, y);
    node.addComponent(Box, { style: { fill: color } });
    return node;
  },

  /** Runs a frame and reads colours at points of the screen. */
  colors(...points: [x: number, y: number][]): string[] {
    renderer.refresh();
    director.step(0);
    const copy = document.createElement('canvas');
    copy.width = canvas.width;
    copy.height = canvas.height;
    const context = copy.getContext('2d', { willReadFrequently: true })!;
    context.drawImage(canvas, 0, 0);
    return points.map(([x, y]) => {
      const [r, g, b] = context.getImageData(x, copy.height - 1 - y, 1, 1).data;
      return engine.cssColor(engine.rgb(r!, g!, b!));
    });
  },

  /** Waits for the picture, though the first attempt fails, and not for one that nobody has drawn. */
  loaded: () => renderer.pictures.bring(['test/flag', 'test/nothing']),
};

export type DrawKit = typeof kit;

declare global {
  interface Window {
    kit: DrawKit;
  }
}

window.kit = kit;
