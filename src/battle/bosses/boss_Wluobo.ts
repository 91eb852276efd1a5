import type { Blow } from '#src/battle/units/fighting';
import {
  type Aim,
  BuffType,
  type Plan,
  type Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { TempSputteringType } from '#src/battle/units/status';
import { challenger } from './ChallengeBossPlant';

const SPLASH = 1;
const SHELL = 0;
const STOMP = 2;
/** Seconds after its stomp at which the row is heard to land again. */
const ECHO = 0.81;

/** Stomps as the fight begins. Every few blows that it takes, it eats and gets in turn a splashing blow and a shell. */
export class boss_Wluobo extends challenger(['harm', 'hits', 'behind', 'percent']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.AttackOver];
  override size = 2;
  /** Blows that it has taken. */
  attckCnt = 0;
  _lastSkill = SPLASH;

  /** It stands there from the beginning, while all others drop into their places. */
  override enter(x: number): number {
    const { stage } = this.battle;
    stage.slide(this, x, Number.POSITIVE_INFINITY);
    stage.skeleton(this, 'down', 0);
    return 0;
  }

  override attPlant(attacker: Plant): Steps<Blow> {
    this.attckCnt++;
    return super.attPlant(attacker);
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    const { harm, hits } = this.s;
    if (skillTime === SkillTime.GameBegin) {
      this.attckCnt = 0;
      return { targets: this.foes(), harm, subType: STOMP };
    }
    if (this.attckCnt === 0 || this.attckCnt % hits !== 0) return null;
    const subType = this._lastSkill;
    this._lastSkill = subType === SPLASH ? SHELL : SPLASH;
    return { targets: [this], subType };
  }

  override *perform({ targets, harm, subType }: Aim): Steps {
    if (subType === STOMP) yield* this._stomp(targets, harm);
    else yield* this._eat(subType);
  }

  private *_stomp(targets: readonly Plant[], harm: number): Steps {
    this.sound('fruit/luoboout');
    yield this.playSkillSkeAni('jump');
    this.sound('fruit/heavy');
    this.battle.clock.after(ECHO, () => this.sound('fruit/inFruit'));
    this.battle.stage.shake(2);
    yield this.together(targets, (target) => this.strike(target, harm, { look: 'bossStompEff' }));
  }

  private *_eat(subType: number): Steps {
    const { behind, percent } = this.s;
    yield this.playSkillSkeAni('eat');
    this.sound('fruit/gain');
    const { stage } = this.battle;
    if (subType === SHELL) {
      stage.float(this, 'word', '果壳');
      yield this.addGuoKeBuff();
      return;
    }
    const splash = { time: 1, attOff: [percent], attNum: behind, maxAtt: -1 };
    this.addSputteringBuff(TempSputteringType.plant, splash, BuffType.Temp);
    stage.float(this, 'word', '溅射');
  }
}
