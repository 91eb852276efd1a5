import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { peakInvite } from './peakInvite';

export default popup('巅峰邀请函', { size: [640, 480], panel: use(peakInvite), behind: [turningRays(1000)] }, [
  icon('peak', 'resMainUI/textures/button/btnPeakGame', { size: [150, 150], at: [0, 88] }),
  text('words', '亲爱的园丁：\n巅峰战场已经向你敞开大门，快来一决高下！', { box: 540, lineHeight: 38, at: [0, -46] }),
  greenButton('_btGo$', '前往巅峰战场', { size: [280, 72], at: [0, -164] }),
]);
