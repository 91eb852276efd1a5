import type { EAwardType } from '#src/enums/EAwardType';

/** What offers of an item that helps out in a run are opened with. */
export interface PropData {
  propID: EAwardType;
  usedData: { useTime: number; useAllTime: number };
  /** Granted, for the item or a video. */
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
