import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import type { Stats } from '#src/battle/units/records';
import { boss_bamboo_fs } from './boss_bamboo_fs';
import { challenger, Difficulty } from './ChallengeBossPlant';

const FIRST_SHADOWS = 3;
/** Below this share of the health in its table it falls apart again. */
const WEAK = 0.3;

/** The first hit lets it fall apart into shadows with shells. When all of them have fallen, it is back. */
export class boss_bamboo extends challenger(['hp', 'att'], { hard: ['hp', 'att', 'shadows'] }) {
  override skillTime = [SkillTime.SelfHunt, SkillTime.GameBegin];
  override size = 1.6;
  override plantSound = 'fruit/dizi';
  /** Hits in this fight, also those before it came back. */
  hurtTime = 0;
  /** The strength that it had when it fell apart. */
  tempVal: Stats | null = null;
  isRelifeBoss = false;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime === SkillTime.GameBegin || this.isDie) return null;
    const isFirst = ++this.hurtTime === 1;
    if (!isFirst && !this._isWeak()) return null;
    const { hp, att, shadows } = this.s;
    this.tempVal = { hp: this.getHp(), att: this.getAtt() };
    this.isRelifeBoss = false;
    const shadow = { name: 'boss_bamboo_fs', cultivateLV: 1, baseData: { hp, att }, isHaveGuoKe: true } as const;
    return { summons: Array.from({ length: isFirst ? FIRST_SHADOWS : shadows }, () => shadow), index: this.place };
  }

  private _isWeak(): boolean {
    const { hp } = this.tool.getStrength(this.getCfgInfo(), 1);
    return this.difficulty !== Difficulty.normal && this.getHp() < WEAK * hp;
  }

  override *perform({ index, summons }: Aim): Steps {
    this.sound('fruit/dizi');
    yield this.playFaGuangAni();
    this.effect('bossShadowEff');
    yield* this.chuSi(null);
    yield* this.ZhaoHuan(index, summons, {
      setup: (shadow) => {
        if (shadow instanceof boss_bamboo_fs) shadow.boss = this;
      },
    });
  }
}
