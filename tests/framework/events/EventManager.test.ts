import { expect, test } from 'vitest';
import { EventManager } from '#src/framework/events/EventManager';

interface Events {
  ring: [times: number];
  other: [];
}

function heard() {
  const bus = new EventManager<Events>();
  const calls: string[] = [];
  const listener = (name: string, act?: () => void) => () => {
    calls.push(name);
    act?.();
  };
  return { bus, calls, listener };
}

test('the newest listener is called first, on its target and with the values', () => {
  const { bus, calls } = heard();
  const target = { name: 'A' };
  bus.on(
    'ring',
    function (this: typeof target, times: number) {
      calls.push(`${this.name}${times}`);
    } as (times: number) => void,
    target,
  );
  bus.on('ring', (times) => calls.push(`B${times}`));
  bus.emit('ring', 3);
  expect(calls).toEqual(['B3', 'A3']);
});

test('the same callback and target are registered once, and a later onOnce doesn’t end them', () => {
  const { bus, calls, listener } = heard();
  const callback = listener('A');
  const target = {};
  bus.on('other', callback, target);
  bus.onOnce('other', callback, target);
  bus.on('other', callback, {});
  bus.emit('other');
  bus.emit('other');
  expect(calls).toHaveLength(4);
});

test('listeners may be added and removed while an event is emitted', () => {
  const { bus, calls, listener } = heard();
  const owner = {};
  const late = listener('late');
  const once = listener('once', () => {
    bus.off('other', once, owner);
    bus.on('other', late, owner);
  });
  const removed = listener('removed');
  bus.on('other', listener('oldest'), {});
  bus.on('other', removed, owner);
  bus.on(
    'other',
    listener('remover', () => bus.off('other', removed, owner)),
    {},
  );
  bus.onOnce('other', once, owner);
  bus.emit('other');
  expect(calls).toEqual(['once', 'remover', 'oldest']);
  calls.length = 0;
  bus.emit('other');
  expect(calls).toEqual(['late', 'remover', 'oldest']);
});

test('a listener of onOnce may register again from inside its call', () => {
  const { bus, calls, listener } = heard();
  const wait = listener('wait', () => {
    if (calls.length < 2) bus.onOnce('other', wait);
  });
  bus.onOnce('other', wait);
  for (let i = 0; i < 4; i++) bus.emit('other');
  expect(calls).toEqual(['wait', 'wait']);
});

test('off without a target clears the event; the running call still finishes', () => {
  const { bus, calls, listener } = heard();
  bus.on('other', listener('old'), {});
  const clear = listener('clear', () => bus.off('other', clear));
  bus.on('other', clear, {});
  bus.emit('other');
  bus.emit('other');
  expect(calls).toEqual(['clear', 'old']);
});

test('offTarget takes a component or its node', () => {
  const { bus, calls, listener } = heard();
  const node = {};
  const component = { node };
  bus.on('other', listener('of the node'), component);
  bus.on('ring', listener('itself'), component);
  bus.on('other', listener('neighbour'), { node: {} });
  bus.offTarget(node);
  bus.emit('other');
  bus.emit('ring', 1);
  expect(calls).toEqual(['neighbour']);
});
