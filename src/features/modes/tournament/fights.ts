import type { DuelFight } from '#src/battle/prepare/duel/Duel';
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

/** A fight, and where it belongs. */
export interface ShownFight extends DuelFight {
  /** Of the match; 0 in the preliminary. */
  id: number;
}

/** What is to be watched next. */
export interface PlaybackRequest {
  state: TPeakBattlePlaybackType;
  fightListData?: readonly MatchFight[];
  fightData?: ShownFight;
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

/** Null when there is nothing left to be shown. */
export function readFight({ fightData, id, round }: ResFightData): ShownFight | null {
  const fight = readJson<MatchFight>(fightData);
  return Array.isArray(fight?.action_list) ? { id, round, record: fight, until: 0 } : null;
}

/** A row as it travels over the socket; null when it says nothing. */
export function readRow(text: string): GivenRow | null {
  const row = readJson(text);
  return Array.isArray(row) ? row : null;
}
