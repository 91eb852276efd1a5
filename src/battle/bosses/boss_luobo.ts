import { atMost, type Harm, type HarmType } from '#src/battle/units/damage';
import {
  type Aim,
  type Plan,
  type Plant,
  type Power,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import type { PlantName } from '#src/enums/ActionPlant';
import { shuffle } from '#src/framework/data/random';
import type { boss_totem } from './boss_totem';
import { challenger, Difficulty } from './ChallengeBossPlant';

const IRON = 'boss_totem_iron_lunatic';
const totems: Record<Difficulty, readonly PlantName[]> = {
  [Difficulty.normal]: ['boss_totem_lightning'],
  [Difficulty.hard]: ['boss_totem_lightning_hard', 'boss_totem_fire_hard'],
  [Difficulty.lunatic]: ['boss_totem_lightning_lunatic', 'boss_totem_fire_lunatic', IRON],
};

/** Raises totems behind itself. Each gives it a power for as long as it stands. */
export class boss_luobo extends challenger(['totems', 'most', 'splash', 'att', 'blows', 'bolt', 'fading']) {
  override skillTime = [SkillTime.GameBeginPre, SkillTime.AttackOver];
  override size = 1.7;
  /** True while the iron totem stands. */
  attProtect = false;
  /** True while the fire totem stands. */
  fireState = false;
  /** True while the lightning totem stands. */
  lightingState = false;
  /** Blows since the last lightning. */
  _attCount = 0;

  /** It stands in front of its totems, half a place further back because it is wider than a plant. */
  override get fixedPlace(): number | null {
    return this.staysPut ? 0.5 : null;
  }
  override enter(_x: number, delay: number): number {
    return super.enter(this.battle.placeOf(this), delay);
  }

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (this.isDie) return null;
    if (skillTime === SkillTime.GameBeginPre)
      return { summons: this._choose().map((name) => ({ name, cultivateLV: 1 })), index: this.place + 1 };
    if (skillTime !== SkillTime.AttackOver || !this.lightingState || ++this._attCount < this.s.blows) return null;
    this._attCount = 0;
    return this._planLightning(param.attedPlant);
  }

  /** On the hardest difficulty one of the totems is always iron. */
  private _choose(): PlantName[] {
    const { random } = this.battle.world;
    const chosen = shuffle([...totems[this.difficulty]], random).slice(0, this.s.totems);
    if (this.difficulty === Difficulty.lunatic && !chosen.includes(IRON))
      chosen[Math.floor(random() * chosen.length)] = IRON;
    return chosen;
  }

  /** Plans lightning that jumps from the struck unit to all behind it, weaker with every jump. */
  private _planLightning(struck: Plant): Plan {
    const { bolt, fading } = this.s;
    const targets = this.foes().filter(({ place }) => place >= struck.place);
    const each: number[] = [];
    for (const _ of targets) {
      const last = each.at(-1);
      each.push(last === undefined ? bolt : Math.ceil(last - (last * fading) / 100));
    }
    return { targets, each };
  }

  override *perform({ targets, each, index, summons }: Aim): Steps {
    if (summons.length > 0) yield this.playFaGuangAni();
    for (const [i, totem] of summons.entries())
      yield* this.ZhaoHuan(index + i, [totem], {
        staysWhole: true,
        arrival: [],
        setup: (unit) => {
          (unit as boss_totem).fromPlant = this;
        },
      });
    let from: Plant = this;
    for (const [i, target] of targets.entries()) {
      this.sound('fruit/shandian');
      yield this.battle.stage.shot(from, target, { look: 'bossTotemLightingEff1' });
      yield* this.strike(target, each[i]!, { look: 'bossTotemLightingEff2', hasSmoke: false });
      from = target;
    }
  }

  override calculateHarmTimes(value: number, attacker: Plant | null, kind: HarmType, consume = true): Harm {
    const harm = super.calculateHarmTimes(value, attacker, kind, consume);
    return this.attProtect ? atMost(harm, this.s.most) : harm;
  }

  override get powers(): readonly Power[] {
    const lasting: Power[] = [];
    if (this.attProtect) lasting.push('shell');
    if (this.fireState) lasting.push('fire');
    if (this.lightingState) lasting.push('lightning');
    return lasting;
  }
}
