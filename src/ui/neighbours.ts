import type { Node } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import type { EShopMenuIndex } from './popups/ways/menus';

/** The open mall. */
export interface MallPage {
  scrollToIndex(section: EShopMenuIndex, seconds?: number): void;
}

/** What popups and badges ask of the features that they lead to. Each owner puts itself in when it is built. */
export interface Neighbours {
  mall: { readonly instance: MallPage | null };
  /** The pass page inside the ranked activity. */
  meleeGatePass: { readonly instance: { readonly node: Node } | null };
  pvp: {
    /** Goes on with the player's room, or opens the hub. */
    enterPVP(fromMainUI: boolean): void;
  };
  recharge: { isOpenHylsActivity(): boolean };
  guide: {
    /** The tutorial on the screen. */
    getGuideType(): GUIDETYPE;
  };
  tasks: {
    /** Shows the finished task that was held back. */
    completeTaskTip(): void;
  };
}

export const neighbours: Neighbours = {
  mall: { instance: null },
  meleeGatePass: { instance: null },
  pvp: { enterPVP() {} },
  recharge: { isOpenHylsActivity: () => false },
  guide: { getGuideType: () => GUIDETYPE.NONE },
  tasks: { completeTaskTip() {} },
};
