import { use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { luckyPage } from './luckyPage';
import { LuckyBoard, RechargeLuckyCom } from './RechargeLuckyCom';

export default luckyPage(use(RechargeLuckyCom), use(LuckyBoard), CurrencyBadge.Lottery);
