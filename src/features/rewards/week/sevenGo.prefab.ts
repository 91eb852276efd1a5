import { use } from '#engine';
import { blueButton, greenButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { SevenGo } from './SevenGo';

export default popup('获取途径', { size: [480, 320], panel: use(SevenGo) }, [
  greenButton('_btLuanDou$', '乱斗模式', { size: [280, 74], at: [0, 40] }),
  blueButton('_btDispatch$', '委托令', { size: [280, 74], at: [0, -60] }),
]);
