import { use } from '#engine';
import { offerText, payButtons } from '#src/features/modes/results/offerParts';
import { ReLifeOfgetLifeCard } from '#src/features/modes/results/ReLifeOfgetLifeCard';
import { blueButton } from '#src/ui/kit/buttons';
import { markRow } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';

export default popup('血量耗尽', { size: [640, 420], panel: use(ReLifeOfgetLifeCard) }, [
  markRow('_wins', 'resComm/textures/currency/cup', 92),
  markRow('_lives', 'resComm/textures/symbol/heartFull', 92),
  offerText(20),
  ...payButtons(-66),
  blueButton('_btNo$', '放弃', { size: [150, 54], at: [0, -152], font: 22 }),
]);
