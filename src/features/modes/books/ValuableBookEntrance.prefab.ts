import { use } from '#engine';
import { atEdge } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { hubPages, hubTabs } from '#src/ui/kit/hubs';
import { dusk, garden } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { ValuableBookEntrance } from './ValuableBookEntrance';

export default page('通行证', { panel: use(ValuableBookEntrance), ground: garden({ light: dusk }) }, [
  hubPages({ size: [1090, 720], at: [95, 0], extra: [atEdge({ left: 190, right: 0, top: 0, bottom: 0 })] }),
  hubTabs({
    size: [148, 560],
    tab: [148, 98],
    gap: 14,
    icons: true,
    at: [-540, -20],
    extra: [atEdge({ left: 22, top: 100 })],
  }),
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
    size: [50, 48],
    at: [593, 319],
    extra: [atEdge({ right: 22, top: 17 })],
  }),
]);
