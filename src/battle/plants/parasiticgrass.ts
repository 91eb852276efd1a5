import { type Aim, named, type Plan, Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Levels of its talent. */
const WITH_SHELL = 2;
const WITH_LASTING_SHELL = 3;

/** Seconds between its slipping into its host and the host's shell. */
const SPROUTING = 0.5;

/**
 * Joins the unit ahead of it, or the one that it is dropped on, with all its strength. Each new grass strengthens those
 * that the shop offers. Its talent lets it come back, also where its host dies.
 */
export class parasiticgrass extends named(Plant, ['att', 'hp', 'most'], ['percent']) {
  override skillTime = [SkillTime.SelfBorn, SkillTime.SelfDie, SkillTime.SelfHeCheng];
  /** Whether its skill has had its turn: if it still stands in the row, it stays there. */
  private _hasSettled = false;

  override onInitOver(): void {
    this.canRelife = this._talentLv > 0;
  }
  override onRowReady(): void {
    this._hasSettled = true;
  }
  override get nextHost(): Plant | null {
    return this._hasSettled ? null : this._hostAhead;
  }
  /** The unit ahead of it or, if that is a grass on its way to another one, the same as that grass. */
  private get _hostAhead(): Plant | null {
    return this.ahead?.nextHost ?? this.ahead;
  }
  override relife(_dead: Plant, isRevival: boolean): void {
    this.canRelife &&= !isRevival;
  }
  private get _talentLv(): number {
    return this.getTalentParam().talentLv;
  }

  override plan({ skillTime, trigger, param }: SkillCall): Plan | null {
    if (skillTime === SkillTime.SelfDie) return this.canRelife ? this._planRevival() : null;
    if (skillTime === SkillTime.SelfHeCheng) {
      if (param?.fromshop) this._strengthenOffers();
      return null;
    }
    this._hasSettled = true;
    if (this.battle.getIsOnFight()) return this._talentLv < WITH_SHELL ? null : { targets: [this] };
    this._strengthenOffers();
    const host = trigger === this ? this._hostAhead : trigger;
    return { targets: [host ?? this] };
  }

  private _planRevival(): Plan {
    const { hp, att } = this.beginFightHpAndAtt;
    const part = (value: number): number => Math.ceil((value * this.t.percent) / 100);
    const baseData = { hp: part(hp), att: part(att) };
    return this.leave([{ name: 'parasiticgrass', eatNum: this.getEatSelfNum(), cultivateLV: this.star, baseData }]);
  }

  private _strengthenOffers(): void {
    const { left } = this.battle;
    const { att, hp, most } = this.s;
    const now = left.parasiticgrass_addShopPlantData;
    left.setParasiticgrass_addShopPlantData({
      hp: Math.min(now.hp + hp, most * hp),
      att: Math.min(now.att + att, most * att),
    });
  }

  override *perform({ targets, index, summons }: Aim): Steps {
    const [host] = targets;
    if (!host) yield* this.ZhaoHuan(index, summons, { isRevival: true, staysWhole: true });
    else if (host === this) yield this._cover(this);
    else yield* this._join(host);
  }

  /** The new shell takes the place of any other, also of one that would last. */
  private _cover(unit: Plant, isDue = false): number {
    const level = this._talentLv;
    if (level < WITH_SHELL) return 0;
    unit.isHaveGuoKe_forever = level >= WITH_LASTING_SHELL;
    return unit.addGuoKeBuff({ tells: false, isDue });
  }

  /** Everything is booked at once, so that host and grass can't be parted during the animation. */
  private *_join(host: Plant): Steps {
    const { battle, plantType, star } = this;
    const place = battle.left.buyedPlants.indexOf(this);
    const [hp, att] = [this.getHp(), this.getAtt()];
    host.parasiticTimes++;
    host.setParasiticAdd(hp, att);
    if (this._talentLv > 0 && host.plantType !== plantType)
      battle.createFood({ name: 'link', gtlv: star - 1, isSuperPlant: this.isSuperPlant() }).useFood(host);
    const shell = this._cover(host, place >= 0);
    if (place >= 0) {
      battle.left.delBuyedItemData(place);
      // The bonds have counted it since it was bought.
      battle.left.trammelsMgr.update();
      battle.world.tell('joined', this, place);
    }
    if (place >= 0) yield* this._slipInto(host, hp, att);
    else {
      this.sound('fruit/parasiticgrass1');
      host.addBuffData(hp, att);
      host.effect('parasiticgrassEff');
      battle.stage.bounce(host);
      yield shell;
    }
    this.destroy();
  }

  /** The roots are seen on the host as the grass goes. Meanwhile the player may sell the host. */
  private *_slipInto(host: Plant, hp: number, att: number): Steps {
    const { clock, stage } = this.battle;
    host.addBuffData(hp, att);
    yield 0.25;
    this.sound('fruit/parasiticgrass');
    clock.after(0.92, () => {
      if (host.isValid) host.effect('parasiticgrassEff');
    });
    yield this.playSkillSkeAni();
    stage.vanish(this, 0);
    if (!host.isValid) return;
    stage.bounce(host);
    if (!host.isShellDue) return;
    yield SPROUTING;
    yield host.showDueGuoKe();
  }
}
