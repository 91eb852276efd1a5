import { expect, test } from 'vitest';
import { join } from '#engine';

class State {
  hp = 3;
}

const topic = <T extends object>(methods: T & ThisType<State & { readonly isWeak: boolean }>): T => methods;

const damage = topic({
  hurt(by: number): boolean {
    this.hp -= by;
    return this.isWeak;
  },
});

const looks = topic({
  get isWeak(): boolean {
    return this.hp < 2;
  },
});

test('topics see the whole object, and a subclass builds on them', () => {
  class Nut extends join(State, damage, looks) {
    override hurt(by: number): boolean {
      return super.hurt(by - 1);
    }
  }
  const nut = new Nut();
  expect([nut.hurt(2), nut.hurt(2), nut.hp]).toEqual([false, true, 1]);
});

test('a name that two topics use is told at once', () => {
  expect(() => join(State, damage, topic({ hurt() {} }))).toThrow('hurt');
});
