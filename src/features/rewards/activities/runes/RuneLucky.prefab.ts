import { use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { luckyPage } from '../recharge/luckyPage';
import { RechargeLuckyCom } from '../recharge/RechargeLuckyCom';
import { RuneBoard } from './RuneBoard';

export default luckyPage(use(RechargeLuckyCom), use(RuneBoard), CurrencyBadge.RuneLottery);
