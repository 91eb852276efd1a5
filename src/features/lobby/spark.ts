import { convertPoint, Node, Sprite, tween } from '#engine';
import { loadIconSprite } from '#src/framework/loading/pictures';

const FLIGHT = 1.5;
/** Seconds after which the light begins, shortly before the spark is there. */
const LIGHT_AFTER = 1.4;

function picture(parent: Node, path: string, side: number, additive = true): Node {
  const node = parent.addChild(new Node('spark'));
  node.setSize(side, side);
  void loadIconSprite(node.addComponent(Sprite, { keepSize: true, additive }), path);
  return node;
}

/** A spark flies from the button to the middle of the screen, where a light flares up. */
export function flySpark(screen: Node, button: Node): void {
  const spark = picture(screen, 'resComm/textures/loadSp/flyIconBg', 150);
  picture(spark, 'resComm/textures/symbol/starFull', 56, false);
  spark.position = convertPoint(button, screen);
  tween(spark)
    .to(FLIGHT, { x: 0, y: 0 }, 'sineInOut')
    .call(() => spark.destroy())
    .start();
  const light = picture(screen, 'resComm/textures/scene/rays', 520);
  light.scale = 0;
  tween(light)
    .delay(LIGHT_AFTER)
    .to(0.25, { scale: 1 }, 'sineOut')
    .to(0.35, { scale: 1.2, opacity: 0 })
    .call(() => light.destroy())
    .start();
}
