import {
  type Aim,
  type Plan,
  type Plant,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

const ANSWER = 1;

/** Answers lost health with lightning. */
export class sparkboss extends challenger(['bolts', 'harm', 'loss']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.SelfHunt];
  override size = 1.5;
  override plantSound = 'fruit/shandiancaoBorn';
  /** Its health when it was hurt last. */
  currHp = 0;
  /** Lost health that no bolt has answered yet. */
  _harmCount = 0;
  private _boltsLeft = 0;

  /** It may be struck before its fight has begun. */
  override onInitOver(): void {
    this.currHp = this.getHp();
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    const { bolts, harm, loss } = this.s;
    const hp = this.getHp();
    const lost = this.currHp - hp;
    this.currHp = hp;
    if (skillTime === SkillTime.GameBegin) return { targets: this.randomFoes(bolts), harm };
    this._harmCount += lost;
    const times = Math.floor(this._harmCount / loss) * bolts;
    if (times <= 0) return null;
    this._harmCount %= loss;
    return { targets: this.foes(), harm, times, subType: ANSWER };
  }

  override *perform({ targets, harm, times, subType }: Aim): Steps {
    if (subType === ANSWER) yield* this._answer(harm, times);
    else yield* this._lightning(targets, harm);
  }

  /** Strikes the whole row at once while there are more bolts than units. The remaining bolts strike one by one. */
  private *_answer(harm: number, times: number): Steps {
    this._setBoltsLeft(times);
    let foes = this.foes();
    while (foes.length > 0 && this._boltsLeft > foes.length) {
      yield this.together(foes, (foe) => this._bolt(foe, harm));
      foes = this.foes();
    }
    yield this.together(this.randomFoes(this._boltsLeft), (foe) => this._bolt(foe, harm), 1);
    this._setBoltsLeft(0);
  }

  private *_bolt(target: Plant, harm: number): Steps {
    yield* this._lightning([target], harm);
    this._setBoltsLeft(this._boltsLeft - 1);
  }

  /** Lets lightning jump from one target to the next. */
  private *_lightning(targets: readonly Plant[], harm: number): Steps {
    const { stage } = this.battle;
    let from: Plant = this;
    for (const target of targets) {
      yield stage.shot(from, target, { look: 'shandianEff', sound: 'game/shotDian' });
      this.sound('game/dianAniEff');
      target.effect('shandianEff');
      yield 0.1;
      yield* this.strike(target, harm);
      from = target;
    }
  }

  private _setBoltsLeft(count: number): void {
    this._boltsLeft = count;
    this.refreshUI();
  }

  override ownMark(): UnitMark | null {
    return this._boltsLeft > 0 ? { picture: 'buff_dian', count: this._boltsLeft } : null;
  }
}
