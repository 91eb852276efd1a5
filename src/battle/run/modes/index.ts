import { GAMEMODE } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { adventure } from './adventure';
import { arena, arenaReplay, arenaRow } from './arena';
import { bosses } from './bosses';
import { dispatch } from './dispatch';
import { endless } from './endless';
import type { Mode } from './Mode';
import { rooms } from './rooms';
import { finals, finalsReplay, trial } from './tournament';
import { tower } from './tower';
import { lessons, training } from './training';
import { worldBoss } from './worldBoss';

export const modes: { readonly [M in GAMEMODE]: Mode } = {
  // The lobby, where nothing is played.
  [GAMEMODE.main]: { panel: PanelConfigs.GameView },
  [GAMEMODE.nomal]: adventure,
  [GAMEMODE.pvp]: rooms,
  [GAMEMODE.forever]: endless,
  [GAMEMODE.worldBoss]: worldBoss,
  [GAMEMODE.test]: training,
  [GAMEMODE.teach]: lessons,
  [GAMEMODE.tower]: tower,
  [GAMEMODE.peak_qualifier]: trial,
  [GAMEMODE.peak_finals]: finals,
  [GAMEMODE.peak_replay]: finalsReplay,
  [GAMEMODE.dispatch]: dispatch,
  [GAMEMODE.prepare1v1]: arenaRow,
  [GAMEMODE.battle1v1]: arena,
  [GAMEMODE.battle1v1_replay]: arenaReplay,
  [GAMEMODE.chanllenge]: bosses,
};
