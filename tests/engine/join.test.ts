import { expect, test } from 'vitest';
import { join, topicOf } from '#engine';

class State {
  hp = 3;
}

const topic = topicOf<State & { readonly isWeak: boolean }, State>();

const damage = topic(['hp'], {
  hurt(by: number): boolean {
    this.hp -= by;
    return this.isWeak;
  },
});

const looks = topic({
  get isWeak(): boolean {
    return this.hp < 2;
  },
  pretend(): void {
    // @ts-expect-error: only who names a field writes it.
    this.hp = 9;
  },
});

test('the methods of a topic see the whole object, and a subclass can override them', () => {
  class Nut extends join(State, damage, looks) {
    override hurt(by: number): boolean {
      return super.hurt(by - 1);
    }
  }
  const nut = new Nut();
  expect([nut.hurt(2), nut.hurt(2), nut.hp]).toEqual([false, true, 1]);
});

test('two topics with a method of the same name are refused at once', () => {
  expect(() => join(State, damage, topic({ hurt() {} }))).toThrow('hurt');
});
