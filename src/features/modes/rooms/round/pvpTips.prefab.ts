import { use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { greenButton, redButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { PVPTips } from './PVPTips';

export default popup('提示', { size: [580, 320], panel: use(PVPTips) }, [
  text('content', '你将直接被淘汰，并根据当前淘汰名次进行结算', { font: 26, box: 460, lineHeight: 38, at: [0, 44] }),
  greenButton('_btContinue$', '继续比赛', { size: [220, 68], at: [-126, -92] }),
  redButton('_btGiveUp$', '确定退出', { size: [220, 68], at: [126, -92] }),
]);
