import type { PanelRecord } from '#src/framework/contracts';

/** The places on the screen, each with one template ad. */
export enum ECustomSceneId {
  Nomal = 0,
  Nomal_window_Success = 1,
  Nomal_window_Fail_L = 2,
  Nomal_window_Fail_R = 3,
  Nomal_Level_ui = 4,
  Nomal_Level_content = 5,
  Nomal_Main_L = 6,
  Nomal_Main_R = 7,
  MoreGame = 8,
  Nomal_Result_L = 9,
  Nomal_Over_L = 10,
  Nomal_Single = 11,
}

/** A template ad that a panel wants beside itself. */
export interface ExportData {
  eventType: ECustomSceneId;
  /** `x` in points of the runtime's screen from its left edge, `y` in design units from its top edge. */
  pos: { x: number; y: number };
  /** Seconds. */
  refreshTime?: number;
  /** `pos.x` is measured from the right edge instead. */
  isRightUI?: boolean;
  /** `pos.y` is measured upwards from the screen's middle, instead of down from the top. */
  isCenterAnchor?: boolean;
  /** The panel of the ad: an ad that arrives after the panel has gone is hidden. */
  panelConfigs?: PanelRecord;
  /** Called each time that the ad appears. */
  sucFunc?: () => void;
}
