import {
  type Aim,
  BuffType,
  FoodSkillTime,
  FoodType,
  named,
  type Plan,
  Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** The faces of its die. */
enum Face {
  hpAtt = 1,
  jianse = 2,
  guoke = 3,
  relife = 4,
  zhongdu = 5,
  att = 6,
}

const words: Readonly<Record<Face, string>> = {
  [Face.hpAtt]: '强壮',
  [Face.jianse]: '溅射',
  [Face.guoke]: '果壳',
  [Face.relife]: '复活',
  [Face.zhongdu]: '剧毒',
  [Face.att]: '锋利',
};

interface Blessing {
  face: Face;
  /** How often it comes, from a normal and from a super unit. */
  weights: readonly [normal: number, asSuper: number];
}

const always: readonly Blessing[] = [
  { face: Face.hpAtt, weights: [0.3, 0.2] },
  { face: Face.jianse, weights: [0.3, 0.2] },
  { face: Face.att, weights: [0.35, 0.3] },
];
/** Each level of the talent adds one. */
const byTalent: readonly Blessing[] = [
  { face: Face.relife, weights: [0.1, 0.25] },
  { face: Face.guoke, weights: [0.2, 0.25] },
  { face: Face.zhongdu, weights: [0.1, 0.25] },
];

/** Throws a die when the unit ahead of it attacks, and blesses it. Its talent adds blessings. */
export class mwc extends named(Plant, ['hp', 'att', 'percent', 'more']) {
  override skillTime = [SkillTime.TeamOneAttack];
  override followsAhead = true;
  override plantSound = 'fruit/miao';
  private _last: Face | null = null;

  override plan({ trigger }: SkillCall): Plan | null {
    if (!trigger || trigger.isDie) return null;
    const face = this._draw();
    this._skillTimes++;
    this._last = face;
    const { hp, att, more } = this.s;
    const gains = face === Face.hpAtt ? { hp, att } : face === Face.att ? { att: more } : {};
    return { targets: [trigger], subType: face, type: 'mwc_skill', ...gains };
  }

  /** Poison never comes first or second, and a shell not twice in a row. */
  private _draw(): Face {
    const blessings = [...always, ...byTalent.slice(0, this.getTalentParam().talentLv)].filter(
      ({ face }) => !(face === Face.zhongdu && this._skillTimes < 2) && !(face === Face.guoke && face === this._last),
    );
    const weigh = ({ weights }: Blessing): number => weights[this.isSuperPlant() ? 1 : 0];
    let rest = this.battle.world.random() * blessings.reduce((sum, blessing) => sum + weigh(blessing), 0);
    return (blessings.find((blessing) => (rest -= weigh(blessing)) < 0) ?? blessings[0]!).face;
  }

  override *perform({ targets: [target], subType, hp, att }: Aim): Steps {
    if (!target) return;
    yield this.playFaGuangAni();
    this.sound('fruit/dian');
    this.playSkillSkeAni();
    yield this.battle.stage.shot(this, target, { look: 'mwcDieEff' });
    if (target.isDie) return;
    const face: Face = subType;
    yield target.effect(`mwcFace${face}Eff`);
    if (!target.isValid || target.isDie) return;
    this.battle.stage.float(target, 'bonus', words[face]);
    yield Math.max(0.7, this._give(target, face, hp, att));
  }

  private _give(target: Plant, face: Face, hp: number, att: number): number {
    switch (face) {
      case Face.jianse:
        target.lendSplash(this.s.percent);
        return 0;
      case Face.guoke:
        return target.addGuoKeBuff();
      case Face.relife:
        target.setBuffState(BuffType.Temp, { foodSkillTime: FoodSkillTime.PlantDie, foodState: FoodType.shiZiJia });
        return 0;
      case Face.zhongdu:
        return target.addZhongDuBuff(true);
      default:
        return target.gain(hp, att);
    }
  }

  override clearOther(): void {
    this._last = null;
  }
}
