import { beforeEach, expect, test } from 'vitest';
import { vq_common_event } from '#src/platform/events/vq_common_event';

let bus: vq_common_event;
let heard: string[];

beforeEach(() => {
  bus = new vq_common_event();
  heard = [];
});

const listener = (name: string) => () => void heard.push(name);

test('listeners are called newest first, and one that is registered again becomes the newest', () => {
  const [a, b] = [listener('a'), listener('b')];
  const caller = {};
  bus.once('GETUSERDATAOK', caller, a).on('GETUSERDATAOK', caller, b).on('GETUSERDATAOK', caller, a);
  bus.event('GETUSERDATAOK');
  bus.event('GETUSERDATAOK');
  expect(heard).toEqual(['a', 'b', 'a', 'b']);
});

test('listeners may be added, removed, and raise the same event while it is raised', () => {
  const late = listener('late');
  const gone = listener('gone');
  bus.on('GETUSERDATAOK', null, gone);
  bus.once('GETUSERDATAOK', null, () => {
    heard.push('once');
    bus.off('GETUSERDATAOK', null, gone).on('GETUSERDATAOK', null, late);
    if (heard.length === 1) bus.event('GETUSERDATAOK');
  });
  expect(bus.event('GETUSERDATAOK')).toBe(true);
  expect(heard).toEqual(['once', 'late']);
});

test('a caller can remove all its listeners at once', () => {
  const [panel, other] = [{}, {}];
  bus.on('GET_USERINFO_OK', panel, listener('panel')).on('GETUSERDATAOK', panel, listener('panel'));
  bus.on('GETUSERDATAOK', other, listener('other')).offAll();
  bus.offWithCaller(panel);
  expect([bus.event('GET_USERINFO_OK'), bus.event('GETUSERDATAOK'), heard]).toEqual([false, true, ['other']]);
});
