import { expect, test } from 'vitest';
import { emptySlot } from '#src/battle/core/side/slots';
import { ActionPlant } from '#src/enums/ActionPlant';
import { market } from '../core/market';

/** A pear takes half of an apple that the shop offers. */
function absorb() {
  const made = market({ cards: { apple: [1, 5], pear: [3, 5] } });
  const { battle, left, world } = made;
  left.shopPlants = [emptySlot({ action: ActionPlant.apple, cultivateLV: 1, hp: 0, att: 0 })];
  // An apple of 7 health and 3 attack
  left.addShopPlantBasic({ hp: 5, att: 1 });
  battle.setRow([{ name: 'pear' }], true);
  const unit = world.unit(0);
  const copies = made.pool().apple!;
  battle.clock.run(unit.getShopPlantAttribute(left.getRandomShopPlant(), 0.5, { source: unit }));
  return { ...made, unit, copies };
}

test('a unit absorbs a plant of the shop and grows by it, and the copy returns to the pool', () => {
  const { copies, left, offers, pool, unit, world } = absorb();
  expect([left.getRandomShopPlant(), offers()]).toEqual([null, ['apple']]);
  world.run();
  expect([offers(), pool().apple]).toEqual([[null], copies + 1]);
  expect(unit.getPlatData().buffData).toEqual({ hp: 4, att: 2 });
});

test('a plant of the shop stays when the unit that absorbs it is sold meanwhile', () => {
  const { left, offers, unit, world } = absorb();
  unit.destroy();
  world.run();
  expect([offers(), left.getRandomShopPlant()?.index]).toEqual([['apple'], 0]);
});
