import type { Layer } from '#src/battle/units/layers';
import type { Plant } from '#src/battle/units/Plant';
import { randomList, randomNoRepaitList } from '#src/framework/data/random';
import { Food } from './Food';

/** Strengthens its eater by its two numbers, which is all that is seen: the eater glows from eating. */
abstract class Treat extends Food {
  protected abstract readonly layer: Layer;

  protected override eat(unit: Plant, times: number): void {
    const { hp, att } = this.strength(times);
    unit.gain(hp, att, this.layer, null);
  }
}

export class qiuyin extends Treat {
  override sound = 'tools/nitu';
  override layer = 'tempData' as const;
}
export class mifeng extends Treat {
  override sound = 'tools/bee';
  override layer = 'tempData' as const;
}
export class shuazi extends Treat {
  override sound = 'tools/brush';
  override layer = 'buffData' as const;
}
export class huasa extends Treat {
  override sound = 'tools/huasa';
  override layer = 'buffData' as const;
}

/** Strengthens two random units of the row, whoever eats it. Only their numbers tell. */
export class feiliao extends Food {
  override sound = 'tools/drug';

  protected override eat(unit: Plant, times: number): void {
    const { hp, att } = this.strength(times);
    for (const lucky of this.battle.getRandomPlant(2, { isLeft: unit.isLeft })) lucky.gain(hp, att, 'buffData', null);
  }
}
export class jinkela extends feiliao {}

/** Strengthens one unit each of up to three schools. Its first number is the health. */
export class huafen extends Food {
  protected override eat(unit: Plant): void {
    const { random } = this.battle.world;
    const [hp = 0, att = 0] = this.skillData;
    const schools = [...new Set(unit.team().map(({ plantCategories }) => plantCategories))];
    for (const school of randomNoRepaitList(schools, Math.min(3, schools.length), random))
      randomList(
        unit.team().filter(({ plantCategories }) => plantCategories === school),
        random,
      )!.gain(hp, att);
  }
}

/** Strengthens its eater by a percentage of the eater's own strength. */
export class jin_huasa extends Food {
  override sound = 'tools/huasa';

  protected override eat(unit: Plant, times: number): void {
    const { hp, att } = unit.getPlatData().basicData;
    const share = ((this.skillData[0] ?? 0) / 100) * times;
    unit.gain(Math.floor(hp * share), Math.max(1, Math.floor(att * share)), 'buffData', null);
  }
}

/** Adds a multiple of the eater's own attack. */
export class quantao extends Food {
  protected override eat(unit: Plant): void {
    unit.gain(0, (this.skillData[0] ?? 0) * unit.getBasicHpAndAtt().att);
  }
}

/** Strengthens all plants that the shop offers from now on. */
export class nongyao extends Food {
  override sound = 'tools/pen';

  protected override eat(): void {
    this.battle.left.addShopPlantBuff(this.strength());
  }
}

/** Counts as one more copy. */
export class liuShengJi extends Food {
  override sound = 'tools/music';

  protected override eat(unit: Plant): void {
    unit.eatLSJToLevelUp();
  }
}

/** Lends the copies that the eater lacks to be super, and as much strength. */
export class pifeng extends Food {
  protected override eat(unit: Plant): void {
    if (unit.isSuperPlant()) return;
    const missing = unit.getMissingCopies();
    unit.addTempData(missing, missing);
    unit.eatTmpNumToSuperPlant(missing);
    this.battle.world.run.refreshPiFengOffData[1]++;
  }
}

export class sanjitou extends Food {
  override sound = 'game/getDunEff';

  protected override eat(unit: Plant): void {
    unit.addGuoKeBuff();
  }
}
