import type { Aim, Plant, Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Strengthens some units for the fight. */
export abstract class Booster extends RoomTalent {
  override *perform(_unit: Plant, { att, hp, targets }: Aim): Steps {
    yield this.send(targets, (target) => target.gain(hp, att), { gap: 0 });
  }
}
