import type { NodeSpec } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { richText } from '#src/ui/kit/basic';
import { greenButton, yellowButton } from '#src/ui/kit/buttons';

export const itemPicture = (item: EAwardType): string => `resIconPic/award_item/itemaward${item}`;

const SIZE = [244, 80] as const;

/**
 * The two buttons that take an offer, side by side: for a video, or for an item. With `use`, the longest caption of the
 * second one, that button also shows the picture of the item.
 */
export const payButtons = (y: number, video = '免费获取', use = ''): readonly NodeSpec[] => [
  yellowButton('_btVideo$', video, {
    size: SIZE,
    at: [-136, y],
    font: 28,
    icon: 'resComm/textures/symbol/video',
  }),
  greenButton('_btUse$', use, { size: SIZE, at: [136, y], font: 24, icon: use && itemPicture(EAwardType.SUNCARD) }),
];

/** What the offer is about, in the middle of the window. */
export const offerText = (y: number): NodeSpec =>
  richText('_text', '', { font: 24, align: 'center', width: 550, lineHeight: 34, at: [0, y] });
