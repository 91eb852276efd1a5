import { use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { ContactButtonCom } from '#src/ui/overlay/ContactButtonCom';
import { ContactButtonWindow } from './ContactButtonWindow';
import { codeFrame } from './codeFrame';

const caption = { font: textSize.small, color: color.softInk };

export default popup('游戏客服', { size: [640, 440], panel: use(ContactButtonWindow) }, [
  codeFrame('_code', { side: 230, at: [-150, 22] }),
  text('join', '扫码加入微信群', { ...caption, at: [-150, -130] }),
  box('field', boxes.field, { size: [230, 230], at: [150, 22] }),
  group('_groupNode', { at: [150, 22], active: false }, [
    icon('contact', 'resMainUI/textures/button/btnVip', { size: [110, 110], extra: [use(ContactButtonCom)] }),
  ]),
  text('call', '点击联系客服', { ...caption, at: [150, -130] }),
]);
