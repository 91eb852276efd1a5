import { use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { currencyBadge } from '#src/ui/kit/badges';
import { limitWindow } from '../limitWindow';
import { TotalTopUp } from './TotalTopUp';

const tickets = currencyBadge('_tickets', CurrencyBadge.Lottery, { size: [184, 42], at: [-338, 211], active: false });

export default limitWindow('累充豪礼', use(TotalTopUp), [tickets], 'silent');
