import { Button, type NodeSpec, Sprite, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { box, group, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, plainButton } from '#src/ui/kit/buttons';
import { editField, field } from '#src/ui/kit/fields';
import { list, row } from '#src/ui/kit/lists';
import { color, textSize } from '#src/ui/kit/look';
import { FeadBackChat } from './FeadBackChat';

const WIDTH = 780;
const WORDS = 478;

const bubble = (name: string, side: -1 | 1, ground: number): NodeSpec => {
  const edge = side < 0 ? 'left' : 'right';
  return group(name, { active: false }, [
    headIcon('head', { side: 60, at: [side * 340, -34] }),
    text('name', '', { font: textSize.tiny, color: color.softInk, align: edge, at: [side * 296, -16] }),
    box('bubble', { fill: ground, radius: 16 }, { size: [WORDS + 30, 44], anchor: [0.5, 1], at: [0, -34] }, [
      text('text', '', {
        font: textSize.small,
        align: 'left',
        box: WORDS,
        anchor: [0, 1],
        at: [-WORDS / 2, -10],
      }),
      group('_btCheckImg$', {
        size: [200, 200],
        anchor: [0.5, 1],
        at: [0, -10],
        active: false,
        extra: [use(Sprite, { keepSize: true }), use(Button)],
      }),
    ]),
  ]);
};

const photoArea = field('_photoArea', { size: [330, 100], at: [-200, -96], active: false }, [
  group('_photo', { size: [63, 63], at: [-116, 0], extra: [use(Sprite, { keepSize: true })] }),
  blueButton('_btChoosePhoto$', '选择图片', { size: [180, 54], font: textSize.small, at: [50, 0] }),
]);

export default group('FeadBackChat', { size: [800, 540], extra: [use(FeadBackChat)] }, [
  plainButton('_btBack$', '返回', { size: [110, 48], font: textSize.small, at: [-336, 222] }),
  text('_title', '', { font: textSize.big, at: [0, 222] }),
  list('_list', {
    size: [WIDTH, 330],
    gap: 4,
    anchor: [0.5, 1],
    at: [0, 186],
    row: row({ size: [WIDTH, 100], bare: true }, [bubble('_own', 1, 0xd7f3b4), bubble('_other', -1, 0xfff8e2)]),
  }),
  group('_input', { at: [0, -206] }, [
    text('_leastTime', '', { font: textSize.tiny, color: color.softInk, align: 'left', at: [-384, 44] }),
    editField('_words', { size: [500, 56], placeholder: '请输入您的问题...', limit: 200, at: [-140, -4] }),
    plainButton('_btPhoto$', '上传图片0/1', { size: [150, 56], font: textSize.tiny, at: [192, -4] }),
    greenButton('_btSend$', '发送', { size: [110, 56], at: [330, -4] }),
  ]),
  photoArea,
]);
