/** What a frame costs while a collection of a hundred cards is thrown down and up again. */
import { pictures } from 'virtual:pictures';
import prefab from '#assets/onMainCach2/prefabs/Cultivate/CultivateNew';
import { cardConfig } from '#content/plantSheets';
import { assets, director, instantiate, makeScene, ScrollView, services } from '#engine';
import { measureText } from '#src/engine/draw/font';
import { Renderer } from '#src/engine/draw/Renderer';
import { CultivateNew } from '#src/features/cultivate/CultivateNew';
import { gg } from '#src/framework/gg';
import { BundleType } from '#src/framework/panels/BundleConfigs';
import { buildRoot } from '#src/framework/root';
import { gameBundles } from '#src/start/packages/gameBundles';
import { upper } from '#src/upper/index';
import { buildWorld } from '../../dev/world';

declare global {
  interface Window {
    /** Milliseconds of each frame; the same throw each time. */
    measureList(): Promise<number[]>;
  }
}

const SECONDS = 1;
const [WIDTH, HEIGHT] = [320, 180];

async function openCollection(): Promise<ScrollView> {
  services.measureText = measureText;
  services.fetchData = async (url) => (await fetch(url)).arrayBuffer();
  buildRoot();
  upper.packages.getBundleType = () => BundleType.none;
  assets.setSource(gameBundles({}, pictures));
  const canvas = document.createElement('canvas');
  document.querySelector('#game')!.append(canvas);
  const renderer = new Renderer(pictures);
  services.pictures = renderer.pictures;
  await renderer.init(canvas);
  renderer.resize(WIDTH, HEIGHT, 1);
  director.on('draw', renderer.draw, renderer);
  // Without a graphics card, drawing the pixels would hold up the frames.
  WebGL2RenderingContext.prototype.drawElements = () => {};

  const stage = makeScene().addChild(instantiate({ name: 'Canvas', size: [1280, 720], at: [640, 360] }));
  buildWorld(stage);
  const owned = cardConfig.map(({ id }) => [id, JSON.stringify({ id, level: 1 + (id % 9), excessCardsNum: id % 13 })]);
  gg.userMgr.getServerData().userCardMap = Object.fromEntries(owned);
  gg.tzUtils.playCommonOpenPageAni = async () => {};
  const page = stage.addChild(instantiate(prefab)).needComponent(CultivateNew);
  await page.show({ data: undefined, onShowed() {} });
  for (let frame = 0; frame < 180; frame++) {
    await new Promise(requestAnimationFrame);
    director.step(1 / 60);
  }
  return page.node.descendant('_plants')!.needComponent(ScrollView);
}

window.measureList = async () => {
  const scroll = await openCollection();
  const costs: number[] = [];
  for (const y of [scroll.content.height, 0]) {
    scroll.scrollTo({ y }, SECONDS);
    for (let frame = 0; frame < SECONDS * 60; frame++) {
      await new Promise(requestAnimationFrame);
      const start = performance.now();
      director.step(1 / 60);
      costs.push(performance.now() - start);
    }
  }
  return costs;
};
