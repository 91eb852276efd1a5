import { use, WayOut } from '#engine';
import { box, fill, group, icon, text } from '#src/ui/kit/basic';
import { blueButton, greenButton } from '#src/ui/kit/buttons';
import { entrance, move } from '#src/ui/kit/clips';
import { boxes, buttonShade } from '#src/ui/kit/look';
import { dim } from '#src/ui/kit/windows';
import { TeachResult } from './TeachResult';

const springsUp = entrance(0.3, move('', 'scale', [0, 0.4, 'backOut'], [0.3, 1]));

export default group('root', { size: [1280, 720], extra: [fill, use(TeachResult)] }, [
  dim(),
  box('content', boxes.window, { size: [620, 380], extra: [springsUp] }, [
    box('plate', boxes.title, { size: [300, 72], at: [0, 190] }, [
      text('_title', '', { font: 36, edge: buttonShade.orange, box: [260, 54] }),
    ]),
    icon('_won', 'resComm/textures/symbol/starFull', { size: [130, 130], at: [0, 62] }),
    icon('_lost', 'resComm/textures/symbol/question', { size: [110, 110], at: [0, 62], active: false }),
    text('_text', '', { font: 26, box: [540, 40], at: [0, -40] }),
    blueButton('_btBack$', '返回', { at: [-130, -126], extra: [use(WayOut)] }),
    greenButton('_btRestart$', '重新挑战', { at: [130, -126] }),
  ]),
]);
