import { instantiate, type Node, tween, type Vec2 } from '#engine';
import type { MatchTalent } from '#src/battle/talents/MatchTalent';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { icon } from '#src/ui/kit/basic';

const bag = icon('bag', '', { size: [120, 120] });
const LEAN = 30;
const CLOSING = 0.5;

/** Shows the picture of a talent as a bag that opens, leaning towards the field, and closes after `seconds`. */
export function openBag(
  layer: Node,
  { x, y }: Vec2,
  { id, isLeft }: MatchTalent,
  { opening, seconds }: { opening: number; seconds: number },
): void {
  const node = layer.addChild(instantiate(bag));
  void loadIconSprite(node, gg.gameMgr.getPlantPicPath2(id, EIconPic.battleTalen) ?? '');
  node.setPosition(x, y);
  node.angle = isLeft ? -LEAN : LEAN;
  node.scale = 0;
  tween(node)
    .to(opening, { scale: 1 }, 'backOut')
    .delay(seconds)
    .to(CLOSING, { opacity: 0 })
    .call(() => node.destroy())
    .start();
}
