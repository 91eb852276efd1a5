import { use } from '#engine';
import { group, icon, text } from '#src/ui/kit/basic';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { MallPayPlanted } from './MallPayPlanted';
import { ownPlant, starRow } from './ownPlant';

export default popup('购买精灵', { size: [520, 500], panel: use(MallPayPlanted) }, [
  starRow('_stars', 182),
  group('light', { at: [0, 76] }, [turningRays(260, { opacity: 160 })]),
  icon('_picture', '', { size: [170, 170], at: [0, 76] }),
  text('_num', '', { font: 34, outlined: true, align: 'right', at: [130, 10] }),
  text('_name', '', { font: 30, at: [0, -38] }),
  text('_caption', '升星进度', { font: 20, at: [-140, -92] }),
  ...ownPlant([210, 28], [44, -92]),
  priceButton('_btBuy$', { size: [226, 70], at: [0, -176] }),
]);
