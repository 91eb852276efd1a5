import { type Aim, DiaoLinPlant, named, type Plan, type Plant, type Steps } from '#src/battle/units/kit';

const SPEED = 1560;

/** Its peel slides over the whole board when it dies: first those of the left row slip, then those of the right one. */
export class banana extends named(DiaoLinPlant, ['harm']) {
  override plantSound = 'fruit/laught';

  override plan(): Plan {
    const { battle } = this;
    return { targets: [...battle.getAlivePlants(true), ...battle.getAlivePlants(false)], ...this.s };
  }

  override *perform({ targets, harm }: Aim): Steps {
    const { battle } = this;
    yield this.wither(0.5);
    const start = this.team().at(-1) ?? this;
    const timeTo = (unit: Plant): number => Math.abs(unit.x - start.x) / SPEED;
    this.sound('fruit/fall');
    // In a look of its own, its peel shows itself before it slides.
    const look = this.skin > 0 ? 'gentlemanEff' : 'bananaEff';
    if (this.skin > 0) yield start.effect(look);
    // It slides on to the end of the other row, also if nobody is left there.
    const last = battle.getAllPlants(!this.isLeft).findLast((unit) => unit !== null);
    if (last) battle.stage.shot(start, last, { look, seconds: timeTo(last) });
    for (const isLeft of [true, false]) {
      const row = targets.filter((target) => target.isLeft === isLeft);
      yield this.together(row, (target) => this._slip(target, timeTo(target) - 0.2, harm));
    }
  }
  private *_slip(target: Plant, delay: number, harm: number): Steps {
    yield delay;
    yield* this.strike(target, harm, { isPlantSkill: false });
  }
}
