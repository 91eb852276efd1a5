import { instantiate, type Node, type NodeSpec, type Tween, tween } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { Card_Level_Config } from '#src/tables/configs';
import { serverTables } from '#src/tables/server/index';
import { icon } from '#src/ui/kit/basic';
import { card } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import type { Card } from './Card';

const CARD = [144, 192] as const;

const puff = icon('puff', 'resLaterLoad/textures/eff/puff', { size: [150, 150] });
const light = icon('light', 'resLaterLoad/textures/eff/glow', { size: [230, 230], tint: 0xffd24a });

/** A card to be filled with `showCard`. */
export const emptyCard = (name: string, place: Partial<NodeSpec> & { extra?: NodeSpec['components'] } = {}): NodeSpec =>
  card(name, { picture: '', title: '', attack: 0, health: 0, size: CARD, ...place });

export function showCard(node: Node, { cardId, att, hp }: Card): void {
  loadIconSprite(node.need('icon'), gg.gameMgr.getPlantPicPath2(cardId, EIconPic.plant_cardView) ?? '');
  setText(node.need('title'), Card_Level_Config.getDataByCardId(cardId)?.cardName ?? '');
  setText(node.need('attack'), att);
  setText(node.need('health'), hp);
}

/** Shows a food, and how much stronger it makes a card. */
export function showFood(node: Node, { id, att, hp }: { id: number; att: number; hp: number }): void {
  const row = serverTables.allConfigData?.fightItemConfig.find(({ itemId }) => itemId === id);
  loadIconSprite(node.need('icon'), gg.gameMgr.getFoodPicPath(id));
  setText(node.need('title'), row?.itemName ?? '');
  for (const [name, gain] of [
    ['attack', att],
    ['health', hp],
  ] as const) {
    node.need(name).active = gain > 0;
    setText(node.need(name), `+${gain}`);
  }
}

/** Starts a tween and resolves at its end; never, if its node is gone by then. */
export const played = (motion: Tween<Node>): Promise<void> =>
  new Promise((resolve) => {
    motion.call(resolve).start();
  });

export const pause = (node: Node, seconds: number): Promise<void> => played(tween(node).delay(seconds));

/** Lets a picture spread over a card and fade. */
function spread(picture: NodeSpec, { parent, x, y }: Node): void {
  const seen = parent!.addChild(instantiate(picture));
  seen.setPosition(x, y);
  tween(seen)
    .to(0.4, { scale: 2, opacity: 0 }, 'quadOut')
    .call(() => seen.destroy())
    .start();
}

/** A card that has lost fades in a puff of smoke. */
export async function vanish(node: Node): Promise<void> {
  spread(puff, node);
  await played(tween(node).to(0.3, { opacity: 0 }));
  node.active = false;
}

/** A card that has become stronger swells in a light. */
export async function strengthen(node: Node): Promise<void> {
  spread(light, node);
  await played(tween(node).to(0.1, { scale: 1.18 }).to(0.2, { scale: 1 }, 'backOut'));
}
