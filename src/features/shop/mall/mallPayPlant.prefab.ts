import { use } from '#engine';
import { plantBlock } from '#src/ui/kit/plantBlock';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { MallPayPlant } from './MallPayPlant';

export default popup('新的精灵', { size: [720, 500], panel: use(MallPayPlant) }, [
  plantBlock('_info', { mall: true, at: [0, 46] }),
  priceButton('_btBuy$', { size: [226, 70], at: [0, -176] }),
]);
