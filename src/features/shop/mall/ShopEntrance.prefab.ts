import { Label, ref, use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { currencyBadge } from '#src/ui/kit/badges';
import { atEdge, fill } from '#src/ui/kit/basic';
import { hubPages, hubTabs } from '#src/ui/kit/hubs';
import { page } from '#src/ui/kit/windows';
import { ShopEntrance } from './ShopEntrance';
import { awning, stall } from './stall';

export default page('商城', { panel: use(ShopEntrance, { title: ref('top/title', Label) }), ground: stall }, [
  hubPages({ size: [1280, 720], extra: [fill] }),
  awning,
  hubTabs({ size: [92, 340], tab: [92, 104], gap: 10, icons: true, extra: [atEdge({ left: 4, centerY: 20 })] }),
  currencyBadge('gold', CurrencyBadge.Gold, { size: [184, 42], extra: [atEdge({ right: 232, top: 16 })] }),
  currencyBadge('diamonds', CurrencyBadge.Diamond, { size: [184, 42], extra: [atEdge({ right: 30, top: 16 })] }),
]);
