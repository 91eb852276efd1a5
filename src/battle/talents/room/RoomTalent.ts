import type { BattleEvent } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { TalentType } from '#src/enums/talents';
import type { TalentRow } from '#src/tables/rows/index';
import { MatchTalent } from '../MatchTalent';
import { roundNumbers } from '../numbers';

/** Seconds until what a talent gives has arrived, with some to spare for slow devices. */
const GIVING = 1.6;

/** A talent of the ranked rooms. It stays for the match; most talents start over each round. */
export abstract class RoomTalent extends MatchTalent {
  protected override readonly formChannel = SUNCHANGE_CHANNEL.pvpTalent;
  /** True if its uses are counted for the whole match. */
  protected readonly isOnce: boolean = false;
  /** True if its count goes on through the match. */
  readonly countsOn: boolean = false;

  override get id(): TalentType {
    return TalentType[this.state.name as keyof typeof TalentType];
  }
  protected get row(): TalentRow | undefined {
    return this.battle.world.tables.roomTalent(this.id);
  }
  override get numbers(): readonly number[] {
    const { n, m } = roundNumbers(this.row, this.state.round + 1);
    return this.state.numbers ?? [...n, ...m];
  }

  // Its button

  /** True if its owner decides when it works; all other talents work by themselves. */
  get isActive(): boolean {
    return this.row?.isactive === 1;
  }

  /** True while it has something left to give in this round. */
  get isReady(): boolean {
    return this.state.uses === 0;
  }
  /** It works every time that its count reaches a multiple of this; null for talents that don't count. */
  protected get every(): number | null {
    return null;
  }
  /** True when its count has just reached a multiple of `every`. */
  get isFull(): boolean {
    const { every, state } = this;
    return every !== null && state.count > 0 && state.count % every === 0;
  }
  /** Seconds for which its label tells a full count. */
  readonly fullFor: number = 2;
  /** Tells how far it has counted, such as "2/5". */
  get label(): string {
    const { every, isFull, state } = this;
    return every === null ? '' : `${isFull ? every : state.count % every}/${every}`;
  }
  /** The units among which its owner chooses, the most dispensable one first; null when it needs none. */
  choices(): readonly Plant[] | null {
    return null;
  }
  override refusal(_unit?: Plant): string | null {
    return this.isReady ? null : '每回合只能使用一次';
  }

  protected lacks(price: number): boolean {
    return this.battle.world.run.getJBNum() < price;
  }
  protected pay(price: number): void {
    const { formChannel, id } = this;
    this.battle.world.run.subJBNum({ subNum: price, changeNum: -price, formChannel, plantID: id });
  }
  protected count(by = 1): void {
    this.state.count += by;
    this.battle.stage.talent(this.isLeft, 0);
  }

  /** Lets the player wait until its gift is there: a unit that was sold before would get nothing. */
  protected holdPlayer(seconds = GIVING): void {
    this.battle.stage.hold(seconds);
  }

  /** In a fight, its owner's head glows while it acts. */
  override *show(unit: Plant, aim: Aim): Steps {
    const { stage } = this.battle;
    yield stage.glow(this.isLeft, true);
    yield this.act();
    yield* this.perform(unit, aim);
    yield stage.glow(this.isLeft, false);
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
