import type { DuelFight } from '#src/battle/run/Duel';
import { readJson } from '#src/framework/data/readJson';
import type { MatchFight } from '#src/network/messages/matches';
import type { GivenRow } from '#src/network/messages/rooms';
import type { PlaybackPrepareData, ResFightData } from '#src/network/proto/messages';

/** What the panel of watched fights shows. */
export enum TPeakBattlePlaybackType {
  /** The player's own fights of the preliminary, one after the other. */
  playback = 1,
  /** A match of the schedule, fight by fight. */
  schedulePlayback = 2,
  watchBattlePrepare = 3,
  watchBattle = 4,
}

/** What is to be watched next. */
export interface PlaybackRequest {
  state: TPeakBattlePlaybackType;
  fightListData?: readonly MatchFight[];
  fightData?: DuelFight;
  prepareData?: PlaybackPrepareData;
  /** The preliminary has just been fought: how it went is still a secret. */
  isQualifierFirst?: boolean;
}

declare module '#src/framework/events/GameEvents' {
  interface GameEvents {
    PeakFinals_UpdatePlaybackData: [request: PlaybackRequest];
  }
}
declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    peakBattlePlaybackFight: PlaybackRequest;
  }
}

/** Reads a fight from the server's message; null when it holds none. */
export function readFight({ fightData, id, round }: ResFightData): DuelFight | null {
  const fight = readJson<MatchFight>(fightData);
  return Array.isArray(fight?.action_list) ? { id, round, record: fight, until: 0 } : null;
}

/** Reads a row that the server sends as JSON text; null when the text holds none. */
export function readRow(text: string): GivenRow | null {
  const row = readJson(text);
  return Array.isArray(row) ? row : null;
}
