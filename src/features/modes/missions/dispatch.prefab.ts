import { use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { currencyBadge } from '#src/ui/kit/badges';
import { atEdge, box } from '#src/ui/kit/basic';
import { greenButton, redPoint, symbolButton, yellowButton } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { buttonStyles } from '#src/ui/kit/look';
import { garden } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { Dispatch } from './Dispatch';
import { missionCard } from './missionView';

const claimStyles = [buttonStyles.green, buttonStyles.gray];
const claim = greenButton('_btGetAll$', '全部领取', {
  size: [268, 74],
  font: 34,
  extra: [use(BoxSwitch, { styles: claimStyles }), atEdge({ centerX: 0, bottom: 26 })],
});

export default page('探险', { panel: use(Dispatch), ground: garden({ soil: 90 }) }, [
  // The line on which the cards hang.
  box(
    'line',
    { fill: 0x8a5a20, radius: 3 },
    { size: [1280, 7], extra: [atEdge({ left: -10, right: -10, centerY: 239 })] },
  ),
  list('New ScrollView', {
    row: missionCard,
    size: [1280, 500],
    horizontal: true,
    centred: true,
    gap: 30,
    at: [0, 12],
    extra: [atEdge({ left: 0, right: 0 })],
  }),
  symbolButton('_btRight$', 'resComm/textures/symbol/arrow', 'blue', {
    size: [56, 62],
    active: false,
    extra: [atEdge({ right: 16, centerY: 20 })],
  }),
  { ...claim, children: [...claim.children!, redPoint({ at: [126, 30], active: false })] },
  yellowButton('_btQuick$', '快速奖励', { size: [216, 64], font: 27, extra: [atEdge({ centerX: -270, bottom: 30 })] }),
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
    size: [46, 44],
    extra: [atEdge({ left: 176, top: 18 })],
  }),
  currencyBadge('stamina', CurrencyBadge.TL, { size: [184, 42], extra: [atEdge({ right: 30, top: 18 })] }),
]);
