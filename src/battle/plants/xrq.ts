import { type Aim, DiaoLinPlant, named, type Plan, type Steps } from '#src/battle/units/kit';

/** Its needles strike random enemies when it dies. */
export class xrq extends named(DiaoLinPlant, ['harm']) {
  override actsAlone = true;

  override plan(): Plan {
    return { targets: this.randomFoes(this.M), ...this.s };
  }

  override *perform({ targets, harm }: Aim): Steps {
    yield this.wither(0.8);
    yield this.shoot(targets, (target) => this.strike(target, harm, { look: 'xrqEff' }), { look: 'xrqEff' });
  }
}
