import { type RandomSource, seededRandom } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import { readLineup } from '#src/battle/units/readLineup';
import type { Lineup, UnitRecord } from '#src/battle/units/records';
import { plantNameOf } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { TEAMTYPE } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { readRefusal, readReply } from '#src/network/requests/replies';
import { vq_common } from '#src/platform/vq_common';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { robot_Config } from '#src/player/robots/robot_Config';
import { topic } from '../topic';
import { difficultyFor, formOf, ROBOT_RUNS, robotSet } from './fitting';
import type { OpponentInfo, OpponentLineup } from './Opponent';

/** The number of digits that the server puts before a player's id: they stand for the game. */
const GAME_DIGITS = 5;

type Found = (lineup: Lineup, info: OpponentInfo | null) => void;

/** A search that the server hasn't answered yet. */
export interface Search {
  battle: Battle;
  waiting: Found[];
}

/** The search for an opponent of the adventure. It always ends with one. */
export const matching = topic(['_search'], {
  /** True while the server is asked for the next opponent. */
  get isMatching(): boolean {
    return this._search?.battle === this.battle;
  },

  getMatchPlayData(done: Found): void {
    const { battle } = this;
    // The fight begins while the scout's search is still under way: both get the same opponent.
    if (this._search?.battle === battle) {
      this._search.waiting.push(done);
      return;
    }
    const search = { battle, waiting: [done] };
    const accept = (found: OpponentLineup, bonuses?: RoundBonuses): void => {
      // A late answer mustn't reach the next run.
      if (!battle.isValid) return;
      this._search = null;
      const { data, info } = this.acceptOpponent(found.data, found.info, bonuses);
      for (const tell of search.waiting) tell(data, info);
    };
    this.setMatchRightInfo(-1);
    const robot = this._robotAtOnce();
    if (robot) {
      accept(robot);
      return;
    }
    const answered = (text: string): void => {
      const reply = readReply('match/getMatchingUserV2', text);
      if (!reply) {
        const { groupId = TEAMTYPE.NONE } = readRefusal(text) as { groupId?: TEAMTYPE };
        accept(this._robot(this._gamemode === GAMEMODE.forever ? TEAMTYPE.NONE : groupId));
        return;
      }
      const { userSectionData = [], avatar = '', nick = '', cupNum, otherData, roundsIndex = 0, userId = '' } = reply;
      const row = readLineup(userSectionData);
      if (!row?.some((unit) => unit)) {
        accept(this._robot(), otherData);
        return;
      }
      this.setMatchRightInfo(roundsIndex, userId.slice(GAME_DIGITS), userSectionData);
      accept({ data: row, info: { headIcon: avatar, name: nick, cupNum: cupNum || null } }, otherData);
    };
    this._search = search;
    const { serverdata } = vq_common;
    serverdata.getRightDataV2(gg.userMgr.getAllRoundNum(), this.getRound(), answered, () => accept(this._robot()));
  },

  /** The opponent of newcomers, and of players who were helped: real ones are as good as the player. Null for others. */
  _robotAtOnce(): OpponentLineup | null {
    if (this.debugRightList) return { data: debugLineup(this.debugRightList), info: null };
    const runs = gg.userMgr.getAllRoundNum();
    const [scripted] = robot_Config.getDatasByKeyForRound(this.getRound() + 1, 'match', runs + 1);
    if (scripted?.video) return this._fixRobotData(scripted, this._matchLuck());
    return runs < ROBOT_RUNS || this.getIsMatchEasy() ? this._robot() : null;
  },

  /** A robot that fits how the player has done lately. */
  _robot(school?: TEAMTYPE): OpponentLineup {
    const runs = gg.userMgr.getAllRoundNum();
    const form = formOf(this.roundData);
    const difficulty = difficultyFor(form, this.gettRoundSNum(), runs, this.getIsMatchEasy());
    return this.getRobotFormRobot(form.wins, form.losses, difficulty, robotSet(runs), school);
  },

  /** The same luck for each search of a round, so that leaving a fight brings no weaker opponent. */
  _matchLuck(): RandomSource {
    return seededRandom(this.gameBeginTime + this.getRound());
  },
});

/** Reads a lineup from the debug panel: id, copies, level, health and attack joined by "|", units by ",". */
const debugLineup = (text: string): (UnitRecord | null)[] =>
  text.split(',').map((entry) => {
    const [id = 0, eatNum, cultivateLV, hp = 0, att = 0] = entry.split('|').map(Number);
    const name = plantNameOf(id);
    return name ? { name, eatNum, cultivateLV, buffData: { hp, att } } : null;
  });
