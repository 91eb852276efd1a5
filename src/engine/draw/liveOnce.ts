import { Container, Sprite, Texture, type WebGLRenderer } from 'pixi.js';
import { Node } from '../core/Node';

/**
 * Browsers assume that the fields of an object are constant and its numbers whole until they see otherwise, and then
 * compile all code again that deals with such objects. So that this doesn't hold up the game when something first fades
 * or moves, one node and its Pixi objects go through all of it before the first frame is shown.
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
