import { Label, ref, use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { closeButton, greenButton, plainButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { popup } from '#src/ui/kit/windows';
import { CommonDialog } from './CommonDialog';

const panel = use(CommonDialog, { labTitle: ref('title', Label), labContent: ref('message', Label) });

export default popup('提示', { size: [620, 384], panel, close: false }, [
  text('message', '', { font: 26, box: [520, 170], at: [0, 38] }),
  calling(plainButton('cancel', '取消', { size: [210, 70], at: [-127, -126] }), CommonDialog, 'onBtCancel'),
  calling(greenButton('confirm', '确定', { size: [210, 70], at: [127, -126] }), CommonDialog, 'onBtConfirm'),
  calling(closeButton({ at: [299, 181] }, 'close'), CommonDialog, 'onBtClose'),
]);
