import type { DuelFight, Preparation } from '#src/battle/run/Duel';
import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import { readJson } from '#src/framework/data/readJson';
import type { MatchFight } from '#src/network/messages/arena';
import type { PassState } from '#src/network/messages/passes';
import type { GivenRow } from '#src/network/messages/rooms';
import type { ResPlaybackData, ResSoloArenaFightData, ResSoloArenaPrepareData } from '#src/network/proto/messages';
import type { RoundBonuses } from '#src/player/record/RunSave';

export interface OfferedTalent {
  id: number;
  lv: number;
}

/** The player's rival, as last seen. */
export interface Rival {
  score: number;
  division: number;
  pass: PassState;
  row: GivenRow;
  talent: ArenaTalentSave | null;
}

/** A round that is being prepared. */
export interface Battle1v1PrepareData extends Preparation {
  sunshine: number;
  talent: ArenaTalentSave | null;
  offers: readonly OfferedTalent[];
  /** The highest level that the player's division is offered. */
  talentLv: number;
  standing: Rival;
}

export interface Battle1v1FightData extends DuelFight {
  record: MatchFight;
  opponentInfo: MatchFight['leftPlayerInfo'];
}

export const readRow = (text: string | undefined): GivenRow => {
  const row = readJson<GivenRow>(text);
  return Array.isArray(row) ? row : [];
};
export const readTalent = (text: string | undefined): ArenaTalentSave | null => {
  const save = readJson<ArenaTalentSave>(text);
  return save?.id ? save : null;
};

/** The rival's row may only be told in some rounds: until then it is that of `before`. */
export const readPreparation = (
  data: ResSoloArenaPrepareData,
  before: Battle1v1PrepareData | null,
): Battle1v1PrepareData => ({
  id: data.id,
  round: data.round,
  rival: data.rivalInfo,
  until: data.stopTime,
  row: readRow(data.battleData?.battleLineup),
  sunshine: data.battleData?.sunshine ?? 0,
  bonuses: readJson<RoundBonuses>(data.otherData),
  lives: [data.hp, data.rivalHp],
  isReady: data.prepare,
  isRivalReady: data.rivalPrepare,
  isHandedIn: data.handedIn,
  hasBegun: data.begun,
  talent: readTalent(data.battleData?.talentData),
  offers: data.selectTalentList,
  talentLv: data.talentLv || 1,
  standing: {
    score: data.rivalScore,
    division: data.rivalSectionId,
    pass: data.rivalPassPayState,
    row: !data.rivaBattleLineup && before?.id === data.id ? before.standing.row : readRow(data.rivaBattleLineup),
    talent: readTalent(data.rivaTalentData),
  },
});

/** Null for a record without a list of actions. */
export function readFight(
  { fightData, id, round, ...rest }: ResPlaybackData | ResSoloArenaFightData,
  ownId?: string,
): Battle1v1FightData | null {
  const record = readJson<MatchFight>(fightData);
  if (!Array.isArray(record?.action_list)) return null;
  const opponentInfo = record.rightPlayer === ownId ? record.leftPlayerInfo : record.rightPlayerInfo;
  return { id, round, record, opponentInfo, until: 'stopTime' in rest ? rest.stopTime : 0 };
}
