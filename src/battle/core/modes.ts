import { GAMEMODE } from '#src/enums/run';

export const isReplayMode = (mode: GAMEMODE): boolean =>
  mode === GAMEMODE.peak_replay || mode === GAMEMODE.battle1v1_replay;
