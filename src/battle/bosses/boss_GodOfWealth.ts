import {
  type Aim,
  type Plan,
  type Plant,
  ROW_SIZE,
  type SkillCall,
  SkillTime,
  type Steps,
  WorldBossPlant,
} from '#src/battle/units/kit';
import { randomNum, shuffle } from '#src/framework/data/random';
import type { boss_GodOfWealth_GoldCoin } from './boss_GodOfWealth_GoldCoin';

/** From this round on it rains coins. */
const RAIN_ROUND = 5;

const WIPE = 1;
const MIX = 2;

/** Lets coins rain. In even rounds it mixes up the player's row; in odd ones it breaks into coins at the first hit. */
export class boss_GodOfWealth extends WorldBossPlant {
  override skillTime = [SkillTime.AttackOver, SkillTime.GameBeginPre, SkillTime.SelfHunt];
  override size = 2;
  _attackedTimes = 0;
  /** How often it may still fall apart in this fight. */
  _decomposeCount = 1;

  private get _isOddRound(): boolean {
    return this._round % 2 === 1;
  }
  private get _round(): number {
    return this.battle.world.run.getRound();
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    if (skillTime === SkillTime.AttackOver) return this._planRain();
    if (skillTime === SkillTime.SelfHunt)
      return this._isOddRound && this._decomposeCount > 0 ? this._planCoins() : null;
    const targets = this.foes();
    if (targets.length < ROW_SIZE) return { targets, subType: WIPE };
    return this._isOddRound ? null : { targets, subType: MIX };
  }

  private _planRain(): Plan | null {
    const [[blows = 0, least = 0, most = 0, percent = 0] = []] = this.skillGroups;
    const later = this._round - RAIN_ROUND;
    if (later < 0 || ++this._attackedTimes < blows) return null;
    this._attackedTimes = 0;
    const targets = this.foes();
    const { random } = this.battle.world;
    const each = targets.map((target) => {
      const base = randomNum(least + this.M * later, most + this.M * later, random);
      return base + Math.ceil((percent / 100) * target.getHp());
    });
    return { targets, each };
  }

  private _planCoins(): Plan {
    this._decomposeCount = 0;
    const [, , [coins = 0] = []] = this.skillGroups;
    const coin = { name: 'boss_GodOfWealth_GoldCoin', cultivateLV: 1 } as const;
    return { summons: Array.from({ length: coins }, () => coin), index: this.place };
  }

  override *perform({ targets, each, index, summons, subType }: Aim): Steps {
    if (summons.length > 0) yield* this._fallApart(index, summons);
    else if (subType === MIX) yield* this._mix(targets);
    else {
      yield* this._playCoinAni();
      if (subType === WIPE) yield this.wipe(targets, { look: 'smallGodEff' });
      else yield this.together(targets, (target, i) => this.strike(target, each[i]!, { look: 'smallGodEff' }));
    }
  }

  private *_playCoinAni(): Steps {
    this.sound('fruit/gain');
    this.battle.stage.effect('bossGodOfWealthEff', null, { isLeft: !this.isLeft });
    yield this.playSkillSkeAni('skill1');
  }

  private *_fallApart(index: number, summons: Aim['summons']): Steps {
    const { buffData, tempData } = this.getPlatData();
    yield this.playSkillSkeAni('skill3');
    this.effect('bossGodOfWealthEff');
    yield* this.chuSi(null, { isAnimated: false });
    yield* this.ZhaoHuan(index, summons, {
      setup: (coin) => {
        (coin as boss_GodOfWealth_GoldCoin).GodOfWealth = { buffData, tempData };
      },
    });
  }

  /** The row fades in a rain of coins, and drops back in another order. */
  private *_mix(row: readonly Plant[]): Steps {
    const { battle } = this;
    const { stage, world } = battle;
    yield this.playSkillSkeAni('skill2');
    const rain = stage.effect('bossGodOfWealthEff', null, { isLeft: !this.isLeft });
    yield rain / 2;
    yield this.together(row, (unit) => stage.vanish(unit, rain / 2));
    const places = row.map((unit) => unit.place);
    battle.side(!this.isLeft).moveInFight(shuffle([...row], world.random), places);
    yield this.together(this.foes(), (unit, i) => unit.enter(battle.placeOf(unit), 0.1 * i));
  }

  override clearOther(): void {
    this._attackedTimes = 0;
    this._decomposeCount = 1;
  }
}
