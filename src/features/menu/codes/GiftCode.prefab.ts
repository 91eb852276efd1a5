import { use, WayOut } from '#engine';
import { blueButton, greenButton, plainButton } from '#src/ui/kit/buttons';
import { editField } from '#src/ui/kit/fields';
import { textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { GiftCode } from './GiftCode';

export default popup('礼包码', { size: [580, 330], panel: use(GiftCode), close: false }, [
  editField('_code', { placeholder: '请输入礼包码...', limit: 32, size: [390, 60], at: [-56, 40] }),
  plainButton('_btDelete$', '清空', { size: [100, 56], font: textSize.small, at: [206, 41] }),
  blueButton('_btCancel$', '取消', { at: [-122, -80], extra: [use(WayOut)] }),
  greenButton('_btSubmit', '兑换', { at: [122, -80] }),
]);
