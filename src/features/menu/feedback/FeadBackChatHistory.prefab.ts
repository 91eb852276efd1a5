import { Button, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { box, group, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { FeadBackChatHistory } from './FeadBackChatHistory';

const [WIDTH, HEIGHT] = [780, 104];

const ticket = row({ size: [WIDTH, HEIGHT], bare: true }, [
  box('_btLookAll$', boxes.row, { size: [WIDTH - 16, HEIGHT], extra: [use(Button)] }, [
    headIcon('_head', { side: 72, at: [-330, 0] }),
    text('_title', '', { align: 'left', box: [420, 32], at: [-276, 24] }),
    text('_date', '', { font: textSize.tiny, color: color.softInk, align: 'right', box: [200, 26], at: [356, 26] }),
    text('_text', '', { font: textSize.small, color: color.softInk, align: 'left', box: [630, 30], at: [-276, -20] }),
    redPoint({ at: [WIDTH / 2 - 16, HEIGHT / 2 - 8], active: false }, '_red'),
  ]),
]);

export default group('FeadBackChatHistory', { size: [800, 540], extra: [use(FeadBackChatHistory)] }, [
  list('_list', { row: ticket, size: [WIDTH, 500], at: [0, -10] }),
  text('_none', '还没有反馈', { color: color.softInk, active: false }),
]);
