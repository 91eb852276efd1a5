import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, use } from '#engine';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { box, icon, pictureAt, text } from '#src/ui/kit/basic';
import { plate, rarities } from '#src/ui/kit/cards';
import { row, rows } from '#src/ui/kit/lists';
import { boxes, cardStyle, color, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';

const ROW = [860, 92] as const;
/** Items whose pictures are chests, from plain to rich. */
export const chests = (side: number) =>
  [6, 5, 4, 4].map((id) => pictureAt(`resIconPic/award_item/itemaward${id}`, side, side));

/** The usual row, then those for three stages of the same chest. */
const faces = [boxes.row, ...rarities.map(cardStyle)];

/** A pack in its chest. The first tap shows what is in it. */
export const packRow = row({ size: ROW, bare: true }, [
  plate('_face', faces, { size: ROW }, [
    icon('_chest', '', { size: [70, 70], at: [-380, 0], extra: [use(CustomSprite, { spriteFrame: chests(70) })] }),
    text('_name', '', { align: 'left', at: [-334, 16], box: [200, 32] }),
    text('_limit', '', { font: textSize.small, color: color.softInk, align: 'left', at: [-334, -18], box: [200, 28] }),
    rows('_rewards', { row: rewardItemNew, align: 'start', gap: 14, at: [-110, 0], scale: 0.62 }),
    box('_btBox$', { ...boxes.tab, radius: 14 }, { size: [330, 68], at: [58, 0], extra: [use(Button)] }, [
      icon('gift', 'resComm/textures/scene/present', { size: [46, 46], at: [-96, 0] }),
      text('label', '打开看看', { color: color.softInk, at: [18, 0] }),
    ]),
    priceButton('_btBuy$', { size: [156, 58], font: 26, at: [332, 2] }),
  ]),
]);

/** Closes a pack's chest, or shows what is in it. */
export function coverPack(cell: BaseClass, isCovered: boolean): void {
  cell.$('_btBox')!.active = isCovered;
  cell.$('_rewards')!.active = !isCovered;
}
