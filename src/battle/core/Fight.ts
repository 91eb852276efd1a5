import type { Blow } from '#src/battle/units/fighting';
import type { Plant } from '#src/battle/units/Plant';
import { RoundResult } from '#src/enums/RoundResult';
import { SkillTime } from '#src/enums/skill';
import type { Battle } from './Battle';
import { Phase } from './BattleState';
import type { Steps, Stop } from './steps';

/** The waves in which skills act as a fight begins: places of the side that begins, and of the other one. */
export const FightGameBeginLuner: readonly (readonly [first: readonly number[], second: readonly number[]])[] = [
  [[0], [0, 1]],
  [
    [1, 2],
    [2, 3],
  ],
  [[3, 4], [4]],
];

/** A fight is drawn after this many idle exchanges in a row (see `_countIdle`): it would go on for ever. */
const IDLE_EXCHANGES = 100;
/** A fight is drawn after this many exchanges. Usual fights take about ten. */
const MOST_EXCHANGES = 500;

/** One fight, from the landing of both rows to the result. */
export class Fight {
  result: RoundResult | null = null;
  /** How often the two front units have struck each other. */
  exchanges = 0;
  private _idleExchanges = 0;
  private readonly _lowest: [left: number, right: number] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  private _stop: Stop | null = null;

  constructor(
    readonly battle: Battle,
    /** In matches between players, a roll decides who begins. */
    private readonly _isRightFirst = false,
  ) {}

  /** Both rows have to be set before. `done` is called once, unless the fight is stopped. */
  start(done: (result: RoundResult) => void): void {
    this.battle.phase = Phase.fight;
    this._stop = this.battle.clock.run(this.play(), () => done(this.result ?? RoundResult.drawn));
  }

  stop(): void {
    this._stop?.();
    this._stop = null;
    this.battle.stopActionList();
  }

  protected *play(): Steps {
    yield* this.land();
    yield 1;
    yield* this.useTalents();
    yield* this.beginWaves(SkillTime.GameBeginPre);
    yield* this.beginWaves(SkillTime.GameBegin);
    for (;;) {
      yield 0.3;
      if (this.checkIsOver()) break;
      yield* this.exchange();
    }
    yield* this.celebrate();
  }

  /**
   * Whether the right side's talent and first skills come first. In the tower the floor decides, elsewhere the players'
   * roll; a boss begins, too, unless the fight is a trial.
   */
  protected get isRightBegin(): boolean {
    const { options, world } = this.battle;
    const { floor } = world.tower;
    return floor ? floor.firstHit !== 1 : this._isRightFirst || (this.battle.isBossLv() && !options.isTrial);
  }

  /** Match talents act before all units, first the one of the side that begins. */
  protected *useTalents(): Steps {
    const { battle, isRightBegin } = this;
    if (!battle.left.talent && !battle.right.talent) return;
    for (const isLeft of [!isRightBegin, isRightBegin]) {
      yield battle.told({ eventTime: SkillTime.Nomal }, isLeft);
      yield battle.closeUpBoth();
    }
    for (const side of [battle.left, battle.right]) side.closeWaves();
  }

  /** Both rows drop into their places. Gaps between units stay open for now. */
  protected *land(): Steps {
    const { battle } = this;
    battle.setMaxSDNum();
    battle.resetAllPlantProtectHP();
    const drops: Steps[] = [];
    for (const isLeft of [true, false]) {
      let order = isLeft ? 0 : 1;
      for (const [place, unit] of battle.getAllPlants(isLeft).entries()) {
        if (!unit || (isLeft && unit.isDie)) continue;
        unit.isDie = false;
        unit.setBeginFightHpAndAtt(unit.getHp(), unit.getAtt());
        drops.push(this._drop(unit, battle.xOfPlace(place, isLeft), 0.1 * order++));
      }
    }
    yield battle.clock.all(drops);
  }

  private *_drop(unit: Plant, x: number, delay: number): Steps {
    yield unit.enter(x, delay);
    if (unit.isMergeMecha) this.battle.stage.shake();
  }

  protected *beginWaves(eventTime: SkillTime.GameBeginPre | SkillTime.GameBegin): Steps {
    const { battle, isRightBegin } = this;
    for (const [first, second] of FightGameBeginLuner) {
      yield battle.clock.all([
        battle.told({ eventTime, param: first }, !isRightBegin),
        battle.told({ eventTime, param: second }, isRightBegin),
      ]);
      yield battle.closeUpBoth();
    }
  }

  /** One exchange: the skills that answer the attack, both blows, and what comes of them. */
  protected *exchange(): Steps {
    const { battle } = this;
    battle.recorder?.catchUp();
    yield battle.clock.all([this._attackMoment(true), this._attackMoment(false)]);
    // Skills that answered the attack may have changed who stands in front, or ended the fight.
    const isOver = this.checkIsOver();
    const left = isOver ? null : battle.getFristLifePlant(true);
    const right = isOver ? null : battle.getFristLifePlant(false);
    for (const isLeft of [true, false])
      for (const unit of battle.getAlivePlants(isLeft))
        if (!left || !right || (unit !== left && unit !== right)) unit.doAttOverCb();
    if (!left || !right) return;
    right.beforeExchange(left);
    left.beforeExchange(right);
    const harmOfLeft = right.getSelfCurrntAttNum(left, false).attNum;
    const harmOfRight = left.getSelfCurrntAttNum(right, false).attNum;
    const areBooked = battle.recorder?.exchange(left, right);
    // Both blows are booked before anybody falls, first the one on the right side's unit.
    yield battle.clock.all([
      this._blow(right, left, harmOfRight),
      this._blow(left, right, harmOfLeft),
      (resume) => {
        areBooked?.();
        resume();
      },
    ]);
    yield battle.closeUpBoth();
    this._countIdle();
    if (++this.exchanges >= MOST_EXCHANGES) this.result ??= RoundResult.drawn;
  }

  private *_attackMoment(isLeft: boolean): Steps {
    const { battle } = this;
    const plant = battle.getFristLifePlant(isLeft);
    const attedPlant = battle.getFristLifePlant(!isLeft);
    yield battle.told({ eventTime: SkillTime.Attack, plant, param: { attedPlant } }, isLeft);
    yield battle.closeUp(isLeft);
  }

  protected *_blow(unit: Plant, attacker: Plant, ownHarm: number): Steps {
    const blow = yield* unit.attPlant(attacker);
    this.collide(unit, attacker);
    yield this.battle.clock.all([
      this.attackOver(unit, attacker, blow, ownHarm),
      ...blow.shares.map((share) => this.attackOver(share.unit, attacker, share.blow, 0, true)),
    ]);
  }

  /** Shows one collision for both blows. */
  protected collide(unit: Plant, attacker: Plant): void {
    if (!unit.isLeft) this.showCollision(unit, attacker);
  }
  protected showCollision(unit: Plant, attacker: Plant): void {
    const { stage } = this.battle;
    const hasFallen = unit.isDie || attacker.isDie;
    stage.effect('conlliderEff', unit);
    if (!hasFallen) stage.effect('conlliderStarEff', unit);
    stage.shake();
    stage.sound('game/pingshou');
    if (hasFallen) stage.sound('game/jifei');
  }

  /**
   * The struck unit falls, or goes back to its place. A unit that only shares the blow has never left it, and its row
   * has flinched already.
   */
  protected *attackOver(unit: Plant, attacker: Plant, blow: Blow, ownHarm: number, isShare = false): Steps {
    const { battle } = this;
    const { isLeft } = unit;
    for (const mate of isShare ? [] : battle.getAlivePlants(isLeft)) {
      if (mate !== unit) battle.stage.clip(mate, 'zw_zd');
      if (mate.isHaveSilence() && --mate.silenceRound === 0) mate.removeSilenceBuff();
    }
    const { damage } = blow;
    if (isShare) battle.stage.effect('talentSoulEff', unit);
    // In a fight that is played back, a shell only breaks with the next action.
    const isBlocked = damage === 0 && battle.isPlayingBack() && unit.isHaveGuoKeBuff();
    if (isBlocked) battle.stage.float(unit, 'blocked');
    else battle.stage.float(unit, unit.blowLook(attacker), damage);
    if (unit.isDie) {
      yield* this._fall(unit, attacker, blow);
      return;
    }
    yield* unit.backPos(blow.realAtt, !isShare);
    if (damage > 0) battle.PlantEvent({ eventTime: SkillTime.SelfHunt, plant: unit, param: damage }, isLeft);
    if (isShare) return;
    yield battle.told(
      {
        eventTime: SkillTime.AttackOver,
        plant: unit,
        param: { attedPlant: attacker, realAtt: ownHarm, attedPlantRealAtt: damage, sputteringObj: blow.splash },
      },
      isLeft,
    );
  }

  private *_fall(unit: Plant, attacker: Plant, blow: Blow): Steps {
    const { battle } = this;
    if (attacker.isHaveZhongDuBuff()) {
      attacker.removeZhongDuBuff(false);
      yield* unit.backPos(blow.realAtt);
      battle.stage.sound('game/attedOnZhongDu');
      yield* unit.playZhongDuDie();
    } else yield* unit.playDieAni();
    battle.PlantEvent(
      { eventTime: SkillTime.KilledEnemy, plant: attacker, param: { diePlant: unit, dieOtherPlant: null } },
      attacker.isLeft,
    );
    yield battle.told({ eventTime: SkillTime.TeamOneDie, plant: unit, param: attacker }, unit.isLeft);
  }

  /** An exchange counts as idle while neither row's health and shields reach a new low. */
  private _countIdle(): void {
    let isIdle = true;
    for (const side of [0, 1] as const) {
      let strength = 0;
      for (const unit of this.battle.getAlivePlants(side === 0)) strength += unit.getHp() + unit.getProtectHP();
      if (strength >= this._lowest[side]) continue;
      this._lowest[side] = strength;
      isIdle = false;
    }
    this._idleExchanges = isIdle ? this._idleExchanges + 1 : 0;
    if (this._idleExchanges >= IDLE_EXCHANGES) this.result = RoundResult.drawn;
  }

  /** Sets `result` once a row has no living unit. Never while a unit acts: it may still bring somebody back. */
  checkIsOver(): boolean {
    if (this.result !== null) return true;
    const { battle } = this;
    if (battle.isActionBegin()) return false;
    const left = battle.getFristLifePlant(true);
    const right = battle.getFristLifePlant(false);
    if (left && right) return false;
    this.result = left ? RoundResult.won : right ? RoundResult.lost : RoundResult.drawn;
    return true;
  }

  protected *celebrate(): Steps {
    const { battle, result } = this;
    if (result === RoundResult.drawn) return;
    for (const unit of battle.getAlivePlants(result === RoundResult.won)) battle.stage.skeleton(unit, 'win', 0);
    yield 0.5;
  }
}
