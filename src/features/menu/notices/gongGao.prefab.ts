import { use } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { scrollArea } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { gongGao } from './gongGao';

export default popup('公告', { size: [700, 520], panel: use(gongGao) }, [
  box('field', boxes.field, { size: [630, 320], at: [0, 36] }),
  icon('horn', 'resComm/textures/notice/horn', { size: [64, 64], at: [-304, 212], angle: 14 }),
  scrollArea('scroll', { size: [590, 290], at: [0, 36] }, [
    text('_text', '', { align: 'left', at: [-290, 0], box: 580, lineHeight: 38 }),
  ]),
  greenButton('_btClose#ok$', '知道了', { size: [220, 72], at: [0, -188] }),
]);
