import type { Lineup } from '#src/battle/units/records';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { list, number, string } from '../fields';
import type { Area } from './Area';

/** Rows of the player's runs, which others meet as opponents. */
export const syncData = {
  'syncData/syncRoundInfoV1': {
    body: {
      roundInfo: list<Lineup>(),
      roundsNum: number,
      /** The school of each round's row. */
      groupIdArray: list<number>(),
      otherDataList: list<RoundBonuses>(),
    },
  },
  'syncData/syncBattleResultV1': {
    body: {
      matchGameId: string,
      matchOpenId: string,
      roundsNum: number,
      battleResult: number,
      battleList: list<unknown>(),
      matchBattleList: list<unknown>(),
    },
  },
  'syncData/query': { body: { openId: string } },
  'syncData/initData': {
    body: { openId: string, name: string, headIcon: string, score: number, roundInfoArray: list<unknown>() },
  },
} satisfies Area<'syncData'>;
