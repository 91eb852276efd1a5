import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, use, WayOut } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { blueButton, greenButton } from '#src/ui/kit/buttons';
import { rows } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { TowerGameResult } from './TowerGameResult';

const rewards = (name: string, at: [number, number], scale: number): NodeSpec =>
  rows(name, { row: rewardItemNew, gap: 16, at, scale });
const button = { size: [240, 74] as const, font: 30 };

export default popup(
  '挑战成功',
  { size: [760, 560], panel: use(TowerGameResult), close: false, behind: [turningRays(1100)] },
  [
    text('_floor', '', { font: 40, color: 0xd0661c, at: [0, 200] }),
    group('_won', {}, [
      text('caption', '战利品：', { font: 26, align: 'left', at: [-340, 158] }),
      rewards('_gained', [0, 88], 0.8),
      text('videoCaption', '', { font: 24, align: 'left', at: [-340, -2] }),
    ]),
    group('_lost', {}, [
      icon('flag', 'resPreLoad/textures/curtain/swords', { size: [110, 110], at: [0, 110] }),
      text('caption', '击败BOSS可得：', { font: 24, align: 'left', at: [-340, 14] }),
    ]),
    box('more', boxes.field, { size: [690, 136], at: [0, -92] }, [rewards('_more', [0, 0], 0.72)]),
    blueButton('_btClose$', '返回', { ...button, at: [-150, -216], extra: [use(WayOut)] }),
    greenButton('_btNext$', '下一层', { ...button, at: [150, -216] }),
    priceButton('_btVideo$', { ...button, at: [150, -216] }),
  ],
);
