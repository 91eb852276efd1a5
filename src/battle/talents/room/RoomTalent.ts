import type { BattleEvent } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { TalentType } from '#src/enums/talents';
import type { TalentRow } from '#src/tables/rows/index';
import { MatchTalent } from '../MatchTalent';
import { roundNumbers } from '../numbers';

/** A talent of the ranked rooms: it stays for the match, and most begin anew each round. */
export abstract class RoomTalent extends MatchTalent {
  /** Its uses are counted for the whole match. */
  protected readonly isOnce: boolean = false;
  /** What it counts goes on through the match. */
  protected readonly countsOn: boolean = false;

  protected get row(): TalentRow | undefined {
    return this.battle.world.tables.roomTalent(TalentType[this.state.name as keyof typeof TalentType]);
  }
  override get numbers(): readonly number[] {
    const { n, m } = roundNumbers(this.row, this.state.round + 1);
    return this.state.numbers ?? [...n, ...m];
  }

  protected refusePrice(price: number): string | null {
    return this.battle.world.run.getJBNum() < price ? '阳光不足' : null;
  }
  /** Below 0, sunshine is given. */
  protected pay(price: number): void {
    this.battle.world.run.subJBNum({
      subNum: price,
      changeNum: -price,
      formChannel: SUNCHANGE_CHANNEL.pvpTalent,
      plantID: TalentType[this.state.name as keyof typeof TalentType],
    });
  }

  override answer(event: BattleEvent): Steps | null {
    if (event.eventTime === SkillTime.BeginBeiZhan) this._beginRound(this.battle.world.run.getRound());
    return super.answer(event);
  }
  private _beginRound(round: number): void {
    const { state } = this;
    if (state.round === round) return;
    state.round = round;
    if (!this.isOnce) state.uses = 0;
    if (!this.countsOn) state.count = 0;
  }
}
