import { use } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { cellStyle } from '#src/ui/kit/cards';
import { color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { exportPlay_15Game } from './exportPlay_15Game';

export default popup('体 验 得 奖 励', { size: [620, 500], panel: use(exportPlay_15Game) }, [
  text('why', '未匹配到适合您观看的视频\n体验推荐游戏15秒，也可获得奖励', {
    font: textSize.small,
    color: color.softInk,
    box: 480,
    at: [0, 138],
  }),
  box('game', cellStyle(3), { size: [150, 150], at: [0, 20] }, [
    icon('_oneIcon', 'resComm/textures/symbol/video', { size: [110, 110] }),
  ]),
  text('_oneName', '这是个游戏', { at: [0, -78] }),
  greenButton('_btGameOne', '体 验', { size: [220, 68], at: [0, -140] }),
  text('how', '体验15秒后返回，即可领取奖励', { font: textSize.tiny, color: color.softInk, at: [0, -196] }),
]);
