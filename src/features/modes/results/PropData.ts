import type { EAwardType } from '#src/enums/EAwardType';

/** Data for the windows that offer the player an item. */
export interface PropData {
  propID: EAwardType;
  usedData: { useTime: number; useAllTime: number };
  /** Called when the player has used the item or watched the video. */
  fn?: () => void;
  fnNo?: () => void;
  fnClose?: () => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    reLifeOfgetLifeCard: PropData;
    usePropCard: PropData;
    useAdCard: PropData;
  }
}
