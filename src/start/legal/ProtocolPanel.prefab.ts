import { use, WayOut } from '#engine';
import { box, text } from '#src/ui/kit/basic';
import { greenButton, plainButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { boxes, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { link } from './link';
import { ProtocolPrefab } from './ProtocolPrefab';

const [WIDTH, HEIGHT] = [760, 374];

export default popup('', { size: [860, 640], panel: use(ProtocolPrefab), close: false }, [
  text('_titleLabel', '用户协议', { font: textSize.big, at: [0, 276] }),
  box('paper', boxes.field, { size: [WIDTH + 40, HEIGHT + 24], at: [0, 48] }, [
    list('_scrollView', {
      size: [WIDTH, HEIGHT],
      gap: 0,
      row: row({ size: [WIDTH, 34], bare: true }, [
        text('_content', '', { font: 22, bold: false, align: 'left', at: [-WIDTH / 2, 0] }),
      ]),
    }),
  ]),
  text('more', '点击查看：', { font: textSize.small, align: 'left', at: [-380, -180] }),
  link('_btAgreement$', '《用户协议》', { at: [-206, -180] }),
  link('_btPrivacy$', '《隐私政策》', { at: [-66, -180] }),
  plainButton('_btRefuse$', '拒绝', { at: [-130, -248], size: [200, 62], extra: [use(WayOut)] }),
  greenButton('_btAgree$', '同意', { at: [130, -248], size: [200, 62] }),
]);
