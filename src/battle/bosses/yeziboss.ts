import type { BattleEvent } from '#src/battle/core/events';
import { type BlowValue, HarmType } from '#src/battle/units/damage';
import type { Hit, HitOptions } from '#src/battle/units/hits';
import { type Aim, type Plan, type Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';
import { challenger } from './ChallengeBossPlant';

/** Behind its shell every hit takes the same from it, until the shell breaks. At half its health it grows one more. */
export class yeziboss extends challenger(['harm', 'blows']) {
  override skillTime = [SkillTime.SelfHunt];
  override size = 1.9;
  override actsAlone = true;
  lowHpAddGuoke = false;
  /** Hits that the shell has taken. */
  otherAtkNum = 0;

  override onInitOver(): void {
    this._isHaveGuoKe = !this.battle.isSilent;
    this.isShellDue = this._isHaveGuoKe;
  }
  /** Its shell is seen closing around it when it has come. */
  override enter(x: number, delay: number): number {
    const seconds = super.enter(x, delay);
    this.battle.clock.after(seconds, () => this.showDueGuoKe());
    return seconds;
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.SelfHunt || this.isDie) return null;
    const grows = !this.isHaveGuoKeBuff() && !this.lowHpAddGuoke && this.getHp() < this.baseData.hp / 2;
    this.lowHpAddGuoke ||= grows;
    return { targets: grows ? [this] : [] };
  }
  /** It is heard at every hit. */
  override *perform({ targets }: Aim): Steps {
    this.sound('fruit/gain');
    if (targets.length > 0) yield this.addGuoKeBuff();
  }

  // Unlike other shells this one lets something through, and lasts

  override getSelfCurrntAttNum(attacker: Plant, consume: boolean): BlowValue {
    if (!this.isHaveGuoKeBuff()) return super.getSelfCurrntAttNum(attacker, consume);
    if (consume) this.otherAtkNum++;
    const { hurtNum, isCritica } = this.calculateHarmTimes(this.s.harm, attacker, HarmType.attPlant, consume);
    return this.pve_calculateProtectHP({ attNum: hurtNum, realAtt: attacker.getAtt(), isCritica }, consume);
  }

  override skillAttPlantTemp(source: Plant | null, hp: number, att = 0, options: HitOptions = {}): Hit {
    if (hp >= 0 || !this.isHaveGuoKeBuff()) return super.skillAttPlantTemp(source, hp, att, options);
    const hit = super.skillAttPlantTemp(source, -this.s.harm, 0, { ...options, isPiercing: true });
    this.otherAtkNum++;
    this.checkGuoke();
    return hit;
  }

  override *backPos(): Steps {
    yield this.battle.stage.clip(this, 'attack_hl');
  }
  /** After a blow, the shell breaks only when the boss has answered it: the next one grows at another hit. */
  override hear(moment: SkillTime, event: BattleEvent): void {
    if (moment === SkillTime.AttackOver) this.checkGuoke();
    super.hear(moment, event);
  }

  override removeGuoKeBuff(): number {
    return 0;
  }
  checkGuoke(): number {
    if (!this.isHaveGuoKeBuff() || this.otherAtkNum < this.s.blows) return 0;
    this.otherAtkNum = 0;
    return super.removeGuoKeBuff();
  }

  /** Poison kills it as it kills plants, but not in the last fight of a challenge. */
  override resistsPoison(): boolean {
    const { mode, world } = this.battle;
    return mode === GAMEMODE.chanllenge && world.run.gettRoundSNum() === 3;
  }
}
