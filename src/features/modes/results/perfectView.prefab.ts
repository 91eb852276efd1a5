import { use } from '#engine';
import { icon, richText } from '#src/ui/kit/basic';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { payButtons } from './offerParts';
import { PerfectView } from './PerfectView';

const light = turningRays(900, { at: [0, 30], opacity: 170 });

export default popup('完美开局', { size: [620, 430], panel: use(PerfectView), behind: [light] }, [
  icon('sun', 'resComm/textures/currency/sunshine', { size: [140, 140], at: [0, 88] }),
  richText('text', '<b>立刻获得<color=#EE6D17>1点</color>阳光，之后每回合多得<color=#EE6D17>1点</color></b>', {
    font: 25,
    align: 'center',
    at: [0, -26],
  }),
  ...payButtons(-126, '完美开局'),
]);
