import { type Node, type NodeSpec, type Tween, tween } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { Card_Level_Config } from '#src/tables/configs';
import { serverTables } from '#src/tables/server/index';
import { card } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import type { FloatingWords } from '../FloatingWords';
import type { Blow, Card } from './Card';

const CARD = [144, 192] as const;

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

interface Fighter {
  node: Node;
  att: number;
  /** How far the card runs towards the other one, as a part of the way. */
  reach: number;
}

/** Draws back, strikes with weight, and returns. */
async function strike({ node, reach }: Fighter, other: Node, pace: number, met: () => void): Promise<void> {
  const { x, y } = node;
  const way = { x: (other.x - x) * reach, y: (other.y - y) * reach };
  const by = (part: number) => ({ x: x + way.x * part, y: y + way.y * part });
  await played(
    tween(node)
      .to(0.16 * pace, { ...by(-0.25), scale: 1.08 }, 'quadOut')
      .to(0.09 * pace, { ...by(1), scale: 1 }, 'quadIn')
      .call(met)
      .to(0.2 * pace, { x, y }, 'quadOut'),
  );
}

/** Shows a fight blow by blow; long ones get faster. */
export async function showBlows(a: Fighter, b: Fighter, blows: readonly Blow[], words: FloatingWords): Promise<void> {
  for (const [i, [hp, otherHp]] of blows.entries()) {
    const pace = i < 2 ? 1 : 0.6;
    const met = (): void => {
      gg.audioMgr?.playEffect('game/pingshou');
      setText(a.node.need('health'), hp);
      setText(b.node.need('health'), otherHp);
      words.show(`-${b.att}`, 'strong', a.node.x, a.node.y + 30);
      words.show(`-${a.att}`, 'strong', b.node.x, b.node.y + 30);
    };
    await Promise.all([strike(a, b.node, pace, met), strike(b, a.node, pace, () => shake(b.node))]);
  }
}

const shake = (node: Node): void => {
  const { angle } = node;
  tween(node)
    .to(0.06, { angle: angle + 7 })
    .to(0.1, { angle })
    .start();
};

/** A card that has lost whirls away. */
export async function vanish(node: Node): Promise<void> {
  gg.audioMgr?.playEffect('game/jifei');
  await played(tween(node).to(0.35, { scale: 0, angle: node.angle + 160, opacity: 0 }, 'quadIn'));
  node.active = false;
}
