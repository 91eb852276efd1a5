import { use } from '#engine';
import { bookPage } from './bookPage';
import { MeleeGatePass } from './MeleeGatePass';

export default bookPage('乱斗宝典', '*注：乱斗冒险可获得乱斗魔晶', use(MeleeGatePass), {
  place: { size: [1200, 700], scale: 0.72, at: [0, -34] },
});
