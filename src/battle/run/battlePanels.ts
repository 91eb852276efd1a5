import { GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';

const panels: { readonly [M in GAMEMODE]?: PanelRecord } = {
  [GAMEMODE.pvp]: PanelConfigs.GameView_pvp,
  [GAMEMODE.worldBoss]: PanelConfigs.GameView_worldBoss,
  [GAMEMODE.test]: PanelConfigs.GameView_Test,
  [GAMEMODE.teach]: PanelConfigs.GameView_Teach,
  [GAMEMODE.tower]: PanelConfigs.GameView_Tower,
  [GAMEMODE.peak_qualifier]: PanelConfigs.GameView_PeakQualifier,
  [GAMEMODE.peak_finals]: PanelConfigs.GameView_PeakFinals,
  [GAMEMODE.prepare1v1]: PanelConfigs.GameView_1v1Prepare,
  [GAMEMODE.battle1v1]: PanelConfigs.GameView_1v1Battle,
  [GAMEMODE.chanllenge]: PanelConfigs.GameView_chanllenge,
};

/** The panel in which a mode is played. */
export const battlePanel = (mode: GAMEMODE): PanelRecord => panels[mode] ?? PanelConfigs.GameView;
