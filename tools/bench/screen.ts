import { pictures } from 'virtual:pictures';
import { assets, director, services } from '#engine';
import { measureText } from '#src/engine/draw/font';
import { Renderer } from '#src/engine/draw/Renderer';
import { BundleType } from '#src/framework/panels/BundleConfigs';
import { buildRoot } from '#src/framework/root';
import { gameBundles } from '#src/start/packages/gameBundles';
import { upper } from '#src/upper/index';

const [WIDTH, HEIGHT] = [320, 180];

/** Sets up the game's own screen and pictures, for scenes whose frames are measured. */
export async function openScreen(): Promise<void> {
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
}
