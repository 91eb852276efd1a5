import { playRound } from '#localserver/rivals/plainPlayer';
import { Shopper } from '#localserver/rivals/Shopper';
import { pick } from '#localserver/rivals/talents';
import { Phase } from '#src/battle/core/BattleState';
import { bonusesOf } from '#src/battle/run/bonuses';
import type { TalentRecord } from '#src/battle/talents/matchTalents';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { SkillTime } from '#src/enums/skill';
import type { GivenRow, SentRow } from '#src/network/messages/rooms';
import type { RoundRow } from '#src/tables/rows/index';
import { ownCards } from './stamina';

/** The player's shop in a match that the server leads. */
export class RowShop extends Shopper {
  constructor(rounds: readonly RoundRow[], seed: number, row: GivenRow = [], cards = ownCards()) {
    super({ cards }, rounds, seed);
    this.battle.initData({ plantLeftData: PLANT_INFO_to_SAVEPLANTSTAUCK(row) });
  }

  get row(): SentRow {
    return this.battle.left.buyedPlants.map((unit, place) => unit?.changeToServeData(place) ?? null);
  }

  /** Plays a round's preparation, with the talent that is picked in it, and returns the row for the fight. */
  prepare(round: number, sunshine: number, talent: TalentRecord | null = null) {
    const { battle } = this;
    Object.assign(this, { round, sunshine });
    battle.left.clearTempPlant();
    battle.phase = Phase.prepare;
    battle.left.refreshShop();
    battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
    this.settle();
    if (talent) pick(this, talent);
    playRound(this);
    battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    this.settle();
    return { battleRoundList: this.row, otherData: bonusesOf(battle.left) };
  }
}
