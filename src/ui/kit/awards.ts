import { Button, Layout, type NodeSpec, TouchBlocker, TouchPart, use } from '#engine';
import { MallAwardItem } from '../cells/MallAwardItem';
import { RewardBubble } from '../cells/RewardBubble';
import { box, group, icon, type Place, text } from './basic';
import { cellPlates, cornerCount, plate } from './cards';
import { boxes, color, textSize } from './look';

const size = [120, 120] as const;
const middle = { size: [78, 78], at: [0, 6] } as const;
const talentPlates = [0x9fd8f7, 0xffc65c].map((fill) => ({
  fill,
  radius: 42,
  edge: { color: color.white, width: 4 },
}));

/** A reward with its name below: `getComponent(MallAwardItem).init(data)`. Also the row of a list. */
export const awardItem = (name: string, place: Place = {}): NodeSpec =>
  group(name, { size: [130, 156], ...place, extra: [use(MallAwardItem), ...(place.extra ?? [])] }, [
    group('_btAwardItem$', { size, at: [0, 18], extra: [use(Button)] }, [
      plate('_spBg', cellPlates, { size }),
      plate('_spTalentBg', talentPlates, { size: [84, 84], at: [0, 6], active: false }),
      ...['_spIconItem', '_spIconPlant', '_spIconCustom', '_spIconRune'].map((part) => icon(part, '', middle)),
      icon('_spTalentIcon', '', { size: [62, 62], at: [0, 6] }),
      group('_runePlantHead', { size: [36, 36], at: [36, 36], active: false }, [
        icon('_runeIcon', '', { size: [36, 36] }),
      ]),
      cornerCount('_labNum', '', size),
      text('_labName', '', { font: textSize.small, box: [130, 26], at: [0, -80], extra: [use(TouchPart)] }),
    ]),
  ]);

const BUBBLE = { height: 164, scale: 0.62 };
const asWideAsItsRewards = use(Layout, { spacingX: 14, padding: { left: 26, right: 26 }, fit: true });

/**
 * A bubble above a chest, with its rewards. `ViewMgr.Inst.showItemInfo(event, rewards, this.$(name)!)` opens it. The
 * touch that closes it also acts on what lies there, unless the bubble `takesTouch`.
 */
export const rewardBubble = (name: string, takesTouch = false): NodeSpec =>
  group(name, { zIndex: 1, active: false, extra: [use(RewardBubble, { takesTouch }), use(TouchBlocker)] }, [
    box('showBg', boxes.toast, {
      size: [170, BUBBLE.height],
      at: [0, (BUBBLE.height * BUBBLE.scale) / 2],
      scale: BUBBLE.scale,
      extra: [asWideAsItsRewards, use(TouchPart)],
    }),
  ]);
