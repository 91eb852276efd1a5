import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { BookType } from '#src/ui/popups/ways/menus';
import { bookReplies } from '../bookReplies';
import { opened } from '../opened';

/** The hub of all passes, opened at each of its pages. */
export const adventureBook = opened(PanelConfigs.ValuableBookEntrance, BookType.LuandouBook, bookReplies);
export const bossesBook = opened(PanelConfigs.ValuableBookEntrance, BookType.ChallengeBossBook, bookReplies);
export const roomsPass = opened(PanelConfigs.ValuableBookEntrance, BookType.GatePass, bookReplies);

const track = { claimed: {}, chosen: {} };
const sale = { home: { level: 12, today: 4, state: 0, free: track, paid: track, bought: {} }, changed() {} };
export const roomsPassSale = opened(PanelConfigs.pvpGatePassPay, sale);
export const roomsPassUpgrade = opened(PanelConfigs.pvpGatePassPay, { ...sale, home: { ...sale.home, state: 1 } });
