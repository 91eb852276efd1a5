import { convertPoint, Node, type Picture, Sprite, services, stopTweens, tween, type Vec2 } from '#engine';
import type { EAwardType } from '#src/enums/EAwardType';
import { EIconPic } from '#src/enums/pictures';
import { randomNum } from '../data/random';
import { gg } from '../gg';
import { getSpriteFrame } from '../loading/pictures';

export interface FlyingItem {
  type?: EAwardType;
  /** Amount of the item; for 0 no icon flies. */
  num: number;
  /** How many icons; 6 when absent. */
  flyNum?: number;
  /** Whether the target keeps its size when icons arrive. */
  muteScale?: boolean;
  /** Path of a picture to use in place of that of `type`. */
  iconUrl?: string;
}

const GLOW = 'resComm/textures/loadSp/flyIconBg';

/**
 * Flies a burst of icons for each item, one item after the other, from the parent's origin to the targets in turn. Only
 * the first item glows and calls `onLaunched` and `onArrived`.
 */
export async function playNodeFlyAni(
  targets: Node | readonly Node[],
  parent: Node,
  items: readonly FlyingItem[],
  onAllDone?: (() => void) | null,
  glow = false,
  onLaunched?: (() => void) | null,
  onArrived?: ((arrivedBefore: number) => void) | null,
): Promise<void> {
  const all = targets instanceof Node ? [targets] : targets;
  let glows = glow;
  for (const [i, item] of items.entries()) {
    if (!item.num || item.flyNum === 0 || all.length === 0) continue;
    const path = item.iconUrl ?? gg.gameMgr.getPlantPicPath2(item.type ?? 0, EIconPic.award_item) ?? '';
    const [icon, halo] = await Promise.all([getSpriteFrame(path), glows ? getSpriteFrame(GLOW) : null]);
    glows = false;
    if (!parent.isValid) return;
    const calls = i === 0 ? { onLaunched, onArrived } : {};
    await flyBurst(all[i % all.length]!, parent, item, icon, halo, calls);
  }
  onAllDone?.();
}

interface Calls {
  onLaunched?: (() => void) | null;
  onArrived?: ((arrivedBefore: number) => void) | null;
}

/** Flies one burst of icons. Resolves when the next one may start, shortly before the last icon of this one arrives. */
function flyBurst(
  target: Node,
  parent: Node,
  { flyNum = 6, muteScale = false }: FlyingItem,
  icon: Picture | null,
  halo: Picture | null,
  { onLaunched, onArrived }: Calls,
): Promise<void> {
  const destination = target.isValid ? convertPoint(target, parent) : { x: 0, y: 0 };
  let arrived = 0;
  return new Promise((resolve) => {
    for (let k = 0; k < flyNum; k++) {
      const node = parent.addChild(new Node('flyIcon'));
      const light = halo && addPicture(node, halo, 140);
      if (light) light.opacity = 200;
      addPicture(node, icon, 50);
      const leave = (): void => {
        if (light) light.active = false;
        onLaunched?.();
      };
      fly(node, k, destination, leave, () => {
        const before = arrived++;
        const isEnding = arrived === Math.max(1, flyNum - 1);
        onArrived?.(before);
        node.destroy();
        if (target.isValid) knock(target, muteScale, isEnding);
        if (isEnding) resolve();
      });
    }
  });
}

function addPicture(parent: Node, picture: Picture | null, size: number): Node {
  const node = parent.addChild(new Node());
  node.setSize(size, size);
  node.addComponent(Sprite, { keepSize: true, picture, additive: size > 100 });
  return node;
}

/** Bursts out, hangs in the air and rushes to its destination. */
function fly(node: Node, index: number, destination: Vec2, onLaunched: () => void, onArrived: () => void): void {
  const [x, y] = [randomNum(-100, 100), randomNum(-100, 100)];
  const scale = 1 + services.random() * 0.3;
  node.scale = 0;
  tween(node)
    .delay(0.03 * index)
    .call(() => {
      node.scale = 1;
    })
    .parallel(
      tween(node).to(0.3, { scale }),
      tween(node)
        .to(0.3, { x, y })
        .by(0.5, { x: x / 2, y: y / 2 }),
    )
    .delay(0.07 * index)
    .call(onLaunched)
    .parallel(tween(node).to(0.4, { ...destination }, 'quartIn'), tween(node).to(0.4, { scale: 1 }))
    .call(onArrived)
    .start();
}

/** The target swells under each icon. From the last but one on it comes to rest, while the last one still knocks. */
function knock(target: Node, muteScale: boolean, isEnding: boolean): void {
  const inner = target.child('_scaleNode');
  const body = inner ?? target;
  const light = inner?.child('guang');
  if (light && isEnding) {
    stopTweens(light);
    tween(light).to(0.15, { opacity: 0 }).start();
  } else if (light?.opacity === 0) tween(light).to(0.15, { opacity: 255 }).start();
  if (muteScale) return;
  if (isEnding) {
    stopTweens(body);
    tween(body).delay(0.2).to(0.2, { scale: 1 }).start();
  }
  tween(body).to(0.1, { scale: 1.5 }).start();
}
