import { type ConcreteComponentClass, type NodeSpec, use } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { boxes } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { choiceCard } from '../mall/goodsCards';
import type { CardPopup } from './CardPopup';

const perk = (content: string, i: number): NodeSpec =>
  box(`perk${i}`, boxes.row, { size: [330, 58], at: [150, -34 - i * 68] }, [
    icon('mark', 'resComm/textures/symbol/check', { size: [28, 28], at: [-138, 0] }),
    text('label', content, { font: 21, align: 'left', box: [270, 46], at: [-114, 0] }),
  ]);

/**
 * The window of a card: the offer at the left, and what else the card is good for. `hint` stands below that until the
 * player has chosen the bonus.
 */
export const cardWindow = (
  title: string,
  Panel: ConcreteComponentClass<CardPopup>,
  perks: readonly string[],
  picture: NodeSpec,
  hint?: string,
): NodeSpec =>
  popup(title, { size: [740, 480], panel: use(Panel) }, [
    { ...choiceCard, name: '_card', at: [-190, -14] },
    picture,
    ...perks.map(perk),
    ...(hint ? [{ ...perk(hint, perks.length), name: '_hint' }] : []),
  ]);
