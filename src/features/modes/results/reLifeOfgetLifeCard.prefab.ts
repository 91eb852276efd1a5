import { use } from '#engine';
import { blueButton } from '#src/ui/kit/buttons';
import { markRow } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { offerText, payButtons } from './offerParts';
import { ReLifeOfgetLifeCard } from './ReLifeOfgetLifeCard';

export default popup('血量耗尽', { size: [640, 420], panel: use(ReLifeOfgetLifeCard) }, [
  markRow('_wins', 'resComm/textures/currency/cup', 92),
  markRow('_lives', 'resComm/textures/symbol/heartFull', 92),
  offerText(20),
  ...payButtons(-66),
  blueButton('_btNo$', '放弃', { size: [150, 54], at: [0, -152], font: 22 }),
]);
