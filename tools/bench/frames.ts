/** The same scene on the engine and in bare PixiJS: 1,000 moving sprites and 200 labels. */
import { pictures } from 'virtual:pictures';
import { Container, Sprite as PixiSprite, Text, WebGLRenderer } from 'pixi.js';
import { Component, director, Label, makeScene, Node, type Picture, Sprite, services } from '#engine';
import { measureText } from '#src/engine/draw/font';
import { Pictures } from '#src/engine/draw/Pictures';
import { Renderer } from '#src/engine/draw/Renderer';
import { timed } from './timed';

const SPRITES = 1000;
const LABELS = 200;
const FRAMES = 300;
// Small, so that drawing the pixels without a graphics card doesn't hold up the frames.
const [WIDTH, HEIGHT] = [320, 180];

const PICTURE: Picture = { path: 'resComm/textures/currency/JB', width: 48, height: 48 };

const x = (i: number, frame: number): number => 640 + Math.cos(i + frame / 30) * (100 + (i % 500));
const y = (i: number, frame: number): number => 360 + Math.sin(i + frame / 30) * (50 + (i % 300));

const fetchPictures = (): void => {
  services.fetchData = async (url) => (await fetch(url)).arrayBuffer();
};

function newCanvas(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  document.querySelector('#game')!.append(canvas);
  return canvas;
}

class Mover extends Component {
  static override readonly className = 'Mover';
  movers: Node[] = [];
  isMoving = true;

  override update(): void {
    if (!this.isMoving) return;
    const { movers } = this;
    for (let i = 0; i < movers.length; i++) movers[i]!.setPosition(x(i, director.frame), y(i, director.frame));
  }
}

async function engineScene(isMoving: boolean): Promise<() => void> {
  services.measureText = measureText;
  fetchPictures();
  const renderer = new Renderer(pictures);
  await renderer.init(newCanvas());
  renderer.resize(WIDTH, HEIGHT, 1);
  await renderer.pictures.bring([PICTURE.path]);
  const root = makeScene();
  director.on('draw', renderer.draw, renderer);
  const mover = root.addComponent(Mover);
  for (let i = 0; i < SPRITES; i++) {
    const node = new Node('sprite');
    node.addComponent(Sprite, { picture: PICTURE });
    node.setPosition(x(i, 0), y(i, 0));
    root.addChild(node);
    mover.movers.push(node);
  }
  for (let i = 0; i < LABELS; i++) {
    const node = new Node('label');
    node.addComponent(Label, { text: `label ${i}`, size: 20 });
    node.setPosition((i % 20) * 64, Math.floor(i / 20) * 72);
    root.addChild(node);
  }
  mover.isMoving = isMoving;
  return () => director.step(1 / 60);
}

async function bareScene(): Promise<() => void> {
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas: newCanvas(), width: WIDTH, height: HEIGHT, antialias: true });
  const stage = new Container();
  stage.scale.set(WIDTH / 1280);
  fetchPictures();
  const store = new Pictures(pictures);
  await store.bring([PICTURE.path]);
  const texture = store.hold(PICTURE.path, () => {}).texture!;
  const movers = Array.from({ length: SPRITES }, () => {
    const sprite = new PixiSprite({ texture, anchor: 0.5 });
    sprite.scale.set(48 / texture.width);
    return stage.addChild(sprite);
  });
  for (let i = 0; i < LABELS; i++) {
    const text = new Text({ text: `label ${i}`, style: { fontSize: 20, fill: 0xffffff }, anchor: 0.5 });
    text.position.set((i % 20) * 64, Math.floor(i / 20) * 72);
    stage.addChild(text);
  }
  let frame = 0;
  return () => {
    frame++;
    for (let i = 0; i < SPRITES; i++) movers[i]!.position.set(x(i, frame), y(i, frame));
    renderer.render(stage);
  };
}

window.measure = async (side) => {
  const step = side === 'bare' ? await bareScene() : await engineScene(side === 'engine');
  // The first frames build the scene and warm up the compiler.
  return (await timed(FRAMES, step)).slice(FRAMES / 4);
};
