import { Label, type Node, tween } from '#engine';
import { gg } from '#src/framework/gg';

const texts = { time: '时间用完', cnt: '次数用完', opation: '操作错误' } as const;

/** Says that time or tries are spent. The notice rises and fades; after three seconds it is ready for the next time. */
export function overPanel(node: Node, kind: keyof typeof texts): void {
  gg.audioMgr?.playEffect('endFail');
  node.active = true;
  const label = node.children[0]?.getComponent(Label);
  if (label && texts[kind]) label.text = texts[kind];
  tween(node)
    .to(1, { x: 0, y: 200, opacity: 0 })
    .delay(2)
    .call(() => {
      // Off before it is visible again, or it would flash up at its old place.
      node.active = false;
      node.opacity = 255;
      node.setPosition(0, 0);
    })
    .start();
}
