import { Container, Sprite, Texture, type WebGLRenderer } from 'pixi.js';
import { Node } from '../core/Node';

/**
 * Browsers take what an object holds for unchanging and its numbers for whole ones until they see otherwise, and then
 * compile everything anew that deals with such objects. So that this doesn't hold up a game when something fades or goes
 * for the first time, one node and what shows it have been through all of it before anybody sees a picture.
 */
export function liveOnce(renderer: WebGLRenderer): void {
  const node = new Node();
  node.setPosition(0.5, 0.5);
  node.setScale(0.5);
  node.setSize(0.5, 0.5);
  node.setAnchor(0.5, 0.1);
  node.angle = 0.5;
  node.opacity = 0.5;

  const sprite = new Sprite(Texture.WHITE);
  const container = new Container({ children: [sprite] });
  for (const object of [container, sprite]) {
    object.position.set(0.5);
    object.scale.set(0.5);
    object.rotation = 0.5;
    object.alpha = 0.5;
  }
  sprite.blendMode = 'add';
  const scene = new Container({ children: [container] });
  renderer.render({ container: scene });

  node.destroy();
  scene.destroy({ children: true });
}
