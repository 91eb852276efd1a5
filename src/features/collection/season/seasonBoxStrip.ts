import { Button, type NodeSpec, use } from '#engine';
import { box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { blueButton, redPoint } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { glow } from '#src/ui/kit/lights';
import { boxes, buttonStyles, color } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { SeasonBoxes } from './SeasonBoxes';

const breathing = endless(1.6, move('', 'scale', [0, 0.9, 'sineInOut'], [0.8, 1.12, 'sineInOut'], [1.6, 0.9]));
/** A box that can be opened rocks, and then rests for a moment. */
const rocking = endless(
  1.6,
  move('', 'angle', [0, 0], [0.1, 9], [0.25, -9], [0.4, 7], [0.55, -5], [0.65, 0], [1.6, 0]),
);

const chest = (n: number, picture: string, place: Place): NodeSpec =>
  plate(`_btBox#${n}$`, [boxes.row, buttonStyles.yellow], { size: [104, 104], ...place, extra: [use(Button)] }, [
    glow('shine', 0xffe27a, { size: [140, 140], active: false, extra: [breathing] }),
    icon('icon', `resIconPic/award_item/${picture}`, { size: [66, 66], at: [0, 12] }),
    icon('open', `resIconPic/award_item/${picture}`, { size: [66, 66], at: [0, 12], active: false, extra: [rocking] }),
    // The plant that was chosen from the box.
    icon('plant', '', { size: [66, 66], at: [0, 12], active: false }),
    text('label', '', { font: 19, outlined: true, box: [98, 26], at: [0, -36] }),
    redPoint({ at: [46, 46], active: false }),
  ]);

/** How much narrower the strip is without the button that lists the plants. */
const PREVIEW = 80;

/** The boxes with their bar; `hasPreview` adds a button that lists their plants. */
export const seasonBoxStrip = (name: string, { hasPreview, ...place }: Place & { hasPreview: boolean }): NodeSpec => {
  const size = [hasPreview ? 956 : 956 - PREVIEW, 118] as const;
  return box(name, boxes.row, { ...place, size, extra: [use(SeasonBoxes), ...(place.extra ?? [])] }, [
    group('parts', { at: [hasPreview ? 0 : PREVIEW / 2, 0] }, [
      text('title', '赛季宝箱', { font: 26, align: 'left', at: [-452, 22] }),
      text('hint', '完成足够的战旗竞技场比赛', { font: 19, color: color.softInk, align: 'left', at: [-452, -16] }),
      progress('_progressBar', { size: [330, 30], at: [-20, 0] }),
      chest(1, 'itemaward5', { at: [206, 0] }),
      chest(2, 'itemaward4', { at: [322, 0] }),
      ...(hasPreview ? [blueButton('_btSeason$', '预览', { size: [92, 52], font: 22, at: [424, 0] })] : []),
    ]),
  ]);
};
