import { atMost, type Harm, type HarmType } from '#src/battle/units/damage';
import {
  type Aim,
  type Plan,
  type Plant,
  PlantCategories,
  type Power,
  ROW_SIZE,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';
import { challenger, Difficulty } from './ChallengeBossPlant';

const GAP_ATT = 999;
/** Number of zombies that find room in front of it. */
const MOST_AHEAD = 2;
const POWERS = 1;

enum Armour {
  none = 0,
  capped = 1,
  whole = 2,
}

const normal = ['att', 'hp', 'most', 'clashes', 'harm'] as const;

/** Learns from the schools that it faces, one power from each. A row with a gap can hardly hurt it. */
export class boss_seed extends challenger(normal, { lunatic: [...normal, 'rest', 'percent'] }) {
  override skillTime = [SkillTime.GameBeginPre, SkillTime.AttackOver, SkillTime.SelfDie];
  override size = 1.8;
  _attCount = 0;
  _allAttkFlag = false;
  _ghostZhaoHuan = false;
  _guokeState = Armour.none;
  private _relifeCount = 0;

  setRelifeCount(count: number): void {
    this._relifeCount = count;
    this.refreshUI();
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime === SkillTime.GameBeginPre) return this._learn(this.foes());
    if (skillTime === SkillTime.SelfDie) return this._relifeCount > 0 ? this.leave([this.ownRecord]) : null;
    if (this.isDie || !(this._allAttkFlag || this._ghostZhaoHuan)) return null;
    this._attCount++;
    this.refreshUI();
    const { clashes, harm, rest } = this.s;
    const targets = this._allAttkFlag && this._attCount % clashes === 0 ? this.foes() : [];
    const calls = this._ghostZhaoHuan && this._attCount % rest === 0 && this._ahead < MOST_AHEAD;
    return { targets, harm, summons: calls ? [this._zombie] : [], index: this.place };
  }

  private get _ahead(): number {
    return this.team().indexOf(this);
  }
  private get _zombie() {
    const share = (value: number): number => Math.ceil((value * this.s.percent) / 100);
    return {
      name: 'zombie',
      cultivateLV: 1,
      baseData: { hp: share(this.getHp()), att: share(this.getAtt()) },
    } as const;
  }

  private _learn(foes: readonly Plant[]): Plan {
    const { att, hp } = this.s;
    const hasGap = foes.length < ROW_SIZE;
    const gain = { hp: 0, att: hasGap ? GAP_ATT : 0 };
    let lives = 0;
    if (hasGap) this._guokeState = Armour.whole;
    for (const foe of foes)
      switch (foe.plantCategories) {
        case PlantCategories.Cai:
          gain.hp += foe.getHp();
          gain.att += foe.getAtt();
          break;
        case PlantCategories.Guo:
          gain.hp += hp;
          gain.att += att;
          break;
        case PlantCategories.Ke:
          this._guokeState ||= Armour.capped;
          break;
        case PlantCategories.Flower:
          this._allAttkFlag = true;
          break;
        case PlantCategories.Ghost:
          this._ghostZhaoHuan = this.difficulty === Difficulty.lunatic;
          break;
        case PlantCategories.Other:
          lives++;
      }
    this.setRelifeCount(lives);
    return { targets: foes, ...gain, subType: POWERS };
  }

  override *perform({ targets, harm, hp, att, index, summons, subType }: Aim): Steps {
    const { clock } = this.battle;
    if (subType === POWERS) yield* this._absorb(hp, att);
    else if (this.isDie) yield* this._return(index, summons);
    else yield clock.all([this._strikeAll(targets, harm), this.ZhaoHuan(index, summons, { staysWhole: true })]);
  }

  private *_absorb(hp: number, att: number): Steps {
    let seconds = this._guokeState === Armour.none ? 0 : this._showGuoKe();
    this.refreshUI();
    if (this._guokeState === Armour.whole) {
      yield seconds;
      seconds = 0;
    }
    yield hp + att > 0 ? Math.max(seconds, this.gain(hp, att)) : seconds;
  }

  private *_strikeAll(targets: readonly Plant[], harm: number): Steps {
    yield this.together(targets, (target) => {
      target.effect('zzEff');
      return this.strike(target, harm, { isSplash: true, hasSmoke: false });
    });
  }

  private *_return(index: number, summons: Aim['summons']): Steps {
    const left = this._relifeCount - 1;
    this.setRelifeCount(left);
    yield* this.ZhaoHuan(index, summons, {
      isRevival: true,
      setup: (seed) => (seed as boss_seed).setRelifeCount(left),
    });
  }

  override calculateHarmTimes(value: number, attacker: Plant | null, kind: HarmType, consume = true): Harm {
    const harm = super.calculateHarmTimes(value, attacker, kind, consume);
    const most = [Number.POSITIVE_INFINITY, this.s.most, 1][this._guokeState]!;
    return atMost(harm, most);
  }

  override get powers(): readonly Power[] {
    const lasting: Power[] = [];
    if (this._guokeState !== Armour.none) lasting.push('shell');
    if (this._allAttkFlag && (this._attCount + 1) % this.s.clashes === 0) lasting.push('splash');
    return lasting;
  }
  override ownMark(): UnitMark | null {
    return this._relifeCount > 0 ? { picture: 'buff_relife', count: 0 } : null;
  }
}
