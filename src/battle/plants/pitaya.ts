import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';

/** In this look it dashes through the enemies, and comes back from behind its own row. */
const METEOR = 101;
const TAKE_OFF = 1.1;
/** Seconds in which it comes back after its fire. */
const LANDING = 1;

/** Flies up and breathes fire on all enemies. Its talent burns a part of what each has left. */
export class pitaya extends named(Plant, ['harm'], ['percent']) {
  override skillTime = [SkillTime.GameBegin];
  override plantSound = 'fruit/hlgBorn';

  private get _isMeteor(): boolean {
    return this.skin === METEOR;
  }

  override plan(): Plan | null {
    if (this.isDie) return null;
    const targets = this.foes();
    const sparesBosses = this._isMeteor || this.battle.mode !== GAMEMODE.chanllenge;
    const more = (foe: Plant): number =>
      foe.isBoss && sparesBosses ? 0 : Math.floor((foe.getHp() * this.t.percent) / 100);
    return { targets, each: targets.map((foe) => this.s.harm + more(foe)) };
  }

  override *perform(aim: Aim): Steps {
    yield* this._isMeteor ? this._dash(aim) : this._breathe(aim);
  }

  /** Whom it burns to death falls while it comes back. If nobody does, others only wait for it where it strikes next. */
  private *_breathe(aim: Aim): Steps {
    yield* this.breatheFire('fireEff');
    yield this.burn(aim);
    if (!this.ahead && !aim.targets.some(({ isDie }) => isDie)) yield LANDING;
  }

  private *_dash({ targets, each }: Aim): Steps {
    const { clock, stage } = this.battle;
    yield this.playFaGuangAni();
    const seconds = stage.clip(this, 'dash');
    yield TAKE_OFF;
    this.sound('game/fire');
    stage.effect('fireEff', null, { isLeft: !this.isLeft });
    yield clock.all([seconds - TAKE_OFF, ...targets.map((target, i) => this.strike(target, each[i]!))]);
  }
}
