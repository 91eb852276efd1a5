import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { divisionPicture } from '../../seasons/divisions';
import { PvpNewSeason } from './PvpNewSeason';

export default popup('新赛季开启', { size: [720, 480], panel: use(PvpNewSeason) }, [
  turningRays(420, { at: [0, 60], opacity: 130 }, 40),
  ...[1, 2, 3, 4, 5].map((division, i) =>
    icon(`division${division}`, divisionPicture(division), { size: [112, 112], at: [(i - 2) * 122, 70 + i * 12] }),
  ),
  text('title', '竞技场积分重置', { font: 34, at: [0, -34] }),
  text('text', '上赛季如有奖励，请到邮箱查收。向更高的段位出发吧！', { font: 22, color: color.softInk, at: [0, -84] }),
  greenButton('_btClose$', '知道了', { size: [220, 70], at: [0, -164] }),
]);
