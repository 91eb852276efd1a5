import { use } from '#engine';
import { runeSheet } from '#src/features/collection/runes/runeSheet';
import { group } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { TowerRuneShopInfo } from './TowerRuneShopInfo';

export default popup('符文', { size: [540, 480], panel: use(TowerRuneShopInfo) }, [
  group('sheet', { at: [0, 50] }, runeSheet),
  blueButton('_btCompose$', '升级', { size: [190, 66], at: [-114, -176] }),
  priceButton('_btBuy$', { size: [190, 66], at: [114, -176] }),
]);
