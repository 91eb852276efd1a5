import { Label, RichText, ref, TouchBlocker, use } from '#engine';
import { UpdateTips } from '#src/start/update/UpdateTips';
import { box, fill, group, richText } from '#src/ui/kit/basic';
import { greenButton, redButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { boxes } from '#src/ui/kit/look';
import { dim, titlePlate } from '#src/ui/kit/windows';

const tips = use(UpdateTips, { descLabel: ref('desc', RichText), updateBtnLabel: ref('btnUpdate/label', Label) });

export default group('updateTips', { size: [1280, 720], extra: [fill, tips] }, [
  dim(),
  box('content', boxes.window, { size: [620, 360], extra: [use(TouchBlocker)] }, [
    titlePlate('更新提示', { at: [0, 175] }),
    richText('desc', '', { align: 'center', width: 520, at: [0, 40] }),
    calling(redButton('btnCancel', '取消', { at: [-130, -100] }), UpdateTips, 'onCancel'),
    calling(greenButton('btnUpdate', '更新', { at: [130, -100] }), UpdateTips, 'onUpdate'),
  ]),
]);
