import type { PanelRecord } from '#src/framework/contracts';
import { ECustomSceneId, type ExportData } from '#src/platform/promotions/ExportData';
import { vq_common } from '#src/platform/vq_common';

/** A template ad on either side of a popup. Long phones may hide what lies at their left edge. */
export function adsBeside(panelConfigs: PanelRecord): ExportData[] {
  const common = { refreshTime: 120, panelConfigs };
  const left = vq_common.platform.isLongDisplay() ? 70 : 7;
  return [
    { ...common, eventType: ECustomSceneId.Nomal_Main_L, pos: { x: left, y: 150 } },
    { ...common, eventType: ECustomSceneId.Nomal_Main_R, pos: { x: 7, y: 150 }, isRightUI: true },
  ];
}
