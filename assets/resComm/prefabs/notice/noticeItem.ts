import { Layout, use } from '#engine';
import { NoticeItem } from '#src/framework/notice/NoticeItem';
import { box, group, icon, pictureAt, text } from '#src/ui/kit/basic';
import { boxes, textSize } from '#src/ui/kit/look';

const currency = (name: string) => pictureAt(`resComm/textures/currency/${name}`, 48, 48);

const pictures = use(NoticeItem, {
  jb: currency('JB'),
  tl: currency('TL'),
  score: currency('Score'),
  skin: currency('SkinCoin'),
  jewel: currency('Jewel'),
  seed: currency('Seed'),
  taskActiveIcon: currency('TaskActive'),
  pvpGold: currency('PVPGold'),
});

export default group('noticeItem', { at: [0, -110], extra: [pictures] }, [
  box(
    'layout',
    boxes.toast,
    {
      size: [150, 52],
      extra: [use(Layout, { kind: 'row', spacingX: 8, padding: { left: 18, right: 26 }, align: 'center', fit: true })],
    },
    [
      icon('lb_item', 'resComm/textures/currency/DiamondOneDrawTicket', { size: [42, 42] }),
      text('lb_num', '+1', { font: textSize.big, outlined: true }),
    ],
  ),
]);
