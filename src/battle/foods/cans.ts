import { AGAVE_USES } from '#src/battle/units/creation';
import { HarmType } from '#src/battle/units/damage';
import type { Plant } from '#src/battle/units/Plant';
import type { SkillEntry } from '#src/battle/units/PlantTool';
import type { Stats } from '#src/battle/units/records';
import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { BuffType, FoodSkillTime, FoodType } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import type { CardLevelRow } from '#src/tables/rows/index';
import { type Eating, Food } from './Food';

abstract class Can extends Food {
  override sound = 'tools/openGT';

  override isGT(): boolean {
    return true;
  }
}

/** A can with the numbers of the plant that fills it, at that plant's star. */
abstract class PlantCan extends Can {
  protected get card(): CardLevelRow | undefined {
    return this.battle.world.tables.card(Number(this.info.parameter));
  }
  protected get star(): number {
    return this.gtlv + 1;
  }

  override get skillData(): SkillEntry {
    const { card, isSuperPlant, star } = this;
    return card ? this.battle.world.tool.getSkillTalentFixData(isSuperPlant, card, star) : [];
  }
  /** The plant's numbers unchanged from the table. A super can has those of a super plant whatever its kind. */
  protected get plainNumbers(): SkillEntry {
    const { card, isSuperPlant, star } = this;
    const { tool } = this.battle.world;
    if (!card) return [];
    return (isSuperPlant ? tool.fixSupserNumArr(card) : tool.fixSkillArr(card))[star - 1] ?? [];
  }

  /** Strengthens the eater for one fight, or for the run if eater or talent make it last. Returns true if it lasts. */
  protected give(unit: Plant, { hp, att }: Stats, { isChangeTempToBuff = false, showEff = true }: Eating): boolean {
    const isLasting = this.battle.side(unit.isLeft).talent?.keepsCan() || isChangeTempToBuff;
    unit.gain(hp, att, isLasting ? 'buffData' : 'tempData', isChangeTempToBuff && !showEff ? null : undefined);
    return isLasting;
  }
}

export class guantou_tomato extends PlantCan {
  protected override eat(unit: Plant, times: number, options: Eating): void {
    this.give(unit, { hp: 0, att: (this.skillData[0] ?? 0) * times }, options);
    unit.eatGTCheckCabbageExtraAdd();
  }
}

export class guantou_tudou extends PlantCan {
  override get skillData(): SkillEntry {
    return this.plainNumbers;
  }
  protected override eat(unit: Plant, times: number, options: Eating): void {
    this.give(unit, { hp: (this.skillData[0] ?? 0) * times, att: 0 }, options);
    unit.eatGTCheckCabbageExtraAdd();
  }
}

/** Gives more for every vegetable of the row. What the spinach's talent adds stays for the run. */
export class guantou_bocai extends PlantCan {
  override get mValue(): number {
    const { card, isSuperPlant, star } = this;
    return card ? this.battle.world.tool.getConfigM(card, isSuperPlant, star) : 0;
  }

  protected override eat(unit: Plant, times: number, options: Eating): void {
    const more = unit.team(PlantCategories.Cai).length * this.mValue;
    const { hp, att } = this.strength();
    this.give(unit, { hp: (hp + more) * times, att: (att + more) * times }, options);
    const { paramIntArr, talentLv } = this.battle.world.tool.getPlantLevelTalentParam(
      Number(this.info.parameter),
      this.star,
    );
    const [moreAtt = 0, moreHp = 0] = talentLv > 0 ? paramIntArr : [];
    unit.addBuffData(moreHp, moreAtt);
    unit.eatGTCheckCabbageExtraAdd();
  }
}

/** Gives a shell as well, which lasts if the can's strength does. */
export class guantou_suan extends PlantCan {
  protected override eat(unit: Plant, times: number, options: Eating): void {
    if (this.give(unit, this.strength(times), options)) unit.isHaveGuoKe_forever = true;
    unit.addGuoKeBuff();
    unit.eatGTCheckCabbageExtraAdd();
  }
}

export class guantou_yangcong extends PlantCan {
  protected override eat(unit: Plant, _times: number, options: Eating): void {
    this.give(unit, this.strength(), options);
    unit.eatGTCheckCabbageExtraAdd();
  }
}

/** Teaches vegetables to strike those behind their target. */
export class guantou_agave extends PlantCan {
  protected override eat(unit: Plant, _times: number, { isChangeTempToBuff = false }: Eating): void {
    const [percent = 0, attCount = 0, reducePercent = 0, maxAtt = 0, att = 0] = this.skillData;
    if (unit.isCategories(PlantCategories.Cai)) {
      unit.addAgaveSputteringBuff({
        percent,
        attCount,
        reducePercent,
        maxAtt,
        isValid: true,
        isForever: isChangeTempToBuff,
        rune: typeof this.param === 'number' ? this.param : null,
        validCount: AGAVE_USES,
        totalValidCount: AGAVE_USES,
      });
      unit.gain(0, att, 'buffData');
    }
    unit.eatGTCheckCabbageExtraAdd();
  }
}

export class guantou_lucky extends PlantCan {
  override get skillData(): SkillEntry {
    return this.plainNumbers.slice(0, 2);
  }
  protected override eat(unit: Plant, times: number): void {
    const { hp, att } = this.strength(times);
    unit.gain(hp, att, 'buffData');
  }
}

export class guantou_power extends Can {
  protected override eat(unit: Plant, times: number): void {
    const { hp, att } = this.strength(times);
    unit.gain(hp, att, 'buffData', null);
  }
}

/** Gives a shell that comes back after every fight. */
export class guantou_guoke extends Can {
  override sound = 'game/getDunEff';

  protected override eat(unit: Plant): void {
    if (unit.isHaveGuoKe_forever) return;
    unit.isHaveGuoKe_forever = true;
    unit.addGuoKeBuff();
  }
}

export class guantou_shengxing extends Can {
  protected override eat(unit: Plant): void {
    unit.levelUpToTop();
  }
}

/** Its eater grows every few rounds. */
export class guantou_zengyi extends Can {
  protected override eat(unit: Plant): void {
    const [interval = 0, att = 0, hp = 0] = this.skillData;
    const held = unit.zengYiGuanTouData;
    unit.zengYiGuanTouData = held
      ? { ...held, att: held.att + att, hp: held.hp + hp }
      : { start: this.battle.world.run.getRound() + 1, interval, att, hp };
  }
}

export class guantou_sun extends Can {
  protected override eat(): void {
    this.battle.world.run.subJBNum({
      subNum: -(this.skillData[0] ?? 0),
      formChannel: SUNCHANGE_CHANNEL.plantSkill,
      skillTimeCostSunShine: false,
    });
  }
}

/** Doubles its eater's next hit. */
export class guantou_baoji extends Can {
  protected override eat(unit: Plant): void {
    unit.setBuffState(BuffType.Temp, {
      foodSkillTime: FoodSkillTime.None,
      foodState: FoodType.criticalHit,
      parameter: [2, 100, HarmType.all],
    });
  }
}
