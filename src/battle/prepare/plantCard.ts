import { instantiate, Label, type Node, type NodeSpec } from '#engine';
import type { Offer } from '#src/battle/core/side/slots';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import type { CardLevelRow } from '#src/tables/rows/index';
import { box, group } from '#src/ui/kit/basic';
import { card, schoolBadge, tierBadge } from '#src/ui/kit/cards';
import { color, rarityColor } from '#src/ui/kit/look';

const BADGE = 30;
/** The colour of an attack or health that has grown in the shop. */
const GROWN = 0x97ff69;

/** A dot for each rune that the player's plant wears. */
const runeDot = (quality: number, i: number): NodeSpec =>
  box(
    `${i}`,
    { fill: rarityColor(quality), radius: 6, edge: { color: color.white, width: 2 } },
    { size: [12, 12], at: [0, i * -14] },
  );

/** Returns the plant's picture in the skin that the player has chosen. */
export const cardPicture = (cardId: number): string =>
  gg.gameMgr.getPlantPicPath2(cardId, EIconPic.plant_cardView, gg.userMgr.getCurrPlantSkin(cardId)) ?? '';

/** The card of a plant that the shop offers. */
export function plantCard(offer: Offer, row: CardLevelRow): Node {
  const { left, world } = gg.gameMgr.battle;
  const { hp: health, att: attack } = left.strengthOf(offer);
  const picture = cardPicture(offer.action);
  const spec = card('card', { picture, title: row.cardName, rarity: row.quality, attack, health });
  const runes = world.cards.runes(offer.action).flatMap(({ id }) => world.tables.rune(id)?.quality ?? []);
  const node = instantiate({
    ...spec,
    children: [
      ...spec.children!,
      schoolBadge('type', row.cardType, { side: BADGE, at: [-49, 71] }),
      tierBadge('rank', row.rank, { side: BADGE, at: [49, 71] }),
      group('rune', { at: [-52, 44] }, runes.map(runeDot)),
    ],
  });
  const school = left._schoolBonus(row);
  if (offer.att + school.att > 0) node.need('attack/label').needComponent(Label).color = GROWN;
  if (offer.hp + school.hp > 0) node.need('health/label').needComponent(Label).color = GROWN;
  return node;
}
