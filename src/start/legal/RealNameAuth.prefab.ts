import { use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { editField } from '#src/ui/kit/fields';
import { color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { RealNameAuth } from './RealNameAuth';

const reason =
  '根据国家新闻出版署《关于防止未成年人沉迷网络游戏的通知》等规定，所有玩家都需要提供真实姓名和身份证号码，完成实名认证后才能进入游戏。您的信息只用于实名认证。';

export default popup('实名认证', { size: [760, 540], panel: use(RealNameAuth) }, [
  text('reason', reason, {
    font: textSize.small,
    bold: false,
    align: 'left',
    box: [650, 100],
    at: [-325, 160],
    lineHeight: 32,
  }),
  text('nameLabel', '真实姓名', { align: 'right', at: [-190, 60] }),
  editField('_nameEditBox', { size: [470, 60], at: [80, 60], placeholder: '例如：小明' }),
  text('numberLabel', '身份证号码', { align: 'right', at: [-190, -20] }),
  editField('_idCardEditBox', { size: [470, 60], at: [80, -20], placeholder: '例如：110101200001010010', limit: 18 }),
  text('note', '实名信息提交成功后不可修改，请谨慎填写', { font: textSize.small, color: color.red, at: [0, -86] }),
  greenButton('_btAuth$', '提交认证', { size: [260, 76], at: [0, -174] }),
]);
