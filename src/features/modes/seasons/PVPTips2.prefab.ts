import { use } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { group, icon, text, withMore } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { PVPTips2 } from './PVPTips2';
import { seriesStrip } from './series';

export default popup('提示', { size: [620, 420], panel: use(PVPTips2) }, [
  group('_won', { at: [0, 40] }, [
    text('caption', '观看视频，奖励更多', { font: 26, at: [0, 106] }),
    awardItem('_bonus', { at: [-90, 10], scale: 0.86 }),
    group(
      '_plants',
      { at: [90, 14] },
      [1, 2, 3].map((rarity) =>
        withMore(
          icon(`${rarity}`, `resComm/textures/loadSp/optional${rarity}`, { size: [112, 112], active: false }),
          text('chance', '概率获得', { font: 20, outlined: true, at: [0, -44] }),
        ),
      ),
    ),
    text('_coins', '', { font: 19, color: color.softInk, at: [0, -74] }),
  ]),
  group('_lost', { at: [0, 40], active: false }, [
    text('caption', '本次比赛失败，接受守护可以消除本次失败', { font: 24, box: 500, at: [0, 76] }),
    text('_points', '', { font: 54, color: color.red, at: [0, 0] }),
    seriesStrip('_series'),
  ]),
  text('_left', '', { font: 19, color: color.softInk, at: [0, -76] }),
  priceButton('_btOk$', { size: [240, 72], at: [0, -134] }),
]);
