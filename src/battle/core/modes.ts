import { GAMEMODE } from '#src/enums/run';

const BOSS_MODES: readonly GAMEMODE[] = [
  GAMEMODE.worldBoss,
  GAMEMODE.peak_qualifier,
  GAMEMODE.dispatch,
  GAMEMODE.prepare1v1,
  GAMEMODE.chanllenge,
];
/** Their fights are computed by the server; only the preparation is played here. */
const SERVER_MODES: readonly GAMEMODE[] = [
  GAMEMODE.pvp,
  GAMEMODE.peak_finals,
  GAMEMODE.peak_replay,
  GAMEMODE.battle1v1,
  GAMEMODE.battle1v1_replay,
];

export const isBossMode = (mode: GAMEMODE): boolean => BOSS_MODES.includes(mode);
export const isServerMode = (mode: GAMEMODE): boolean => SERVER_MODES.includes(mode);
export const isReplayMode = (mode: GAMEMODE): boolean =>
  mode === GAMEMODE.peak_replay || mode === GAMEMODE.battle1v1_replay;
