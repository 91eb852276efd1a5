import { expect, test, vi } from 'vitest';
import { browserStore } from '#src/engine/browser/store';
import { headless } from '#tests/kit/headless';

const refuse = () => {
  throw new Error('The operation is insecure.');
};

test.each([
  [
    'refuses the store',
    {
      get localStorage() {
        return refuse();
      },
    },
  ],
  ['has none', { localStorage: null }],
  ['can’t read it', { localStorage: { getItem: refuse, setItem: refuse, removeItem: refuse } }],
])('where the browser %s, texts live as long as the page', (_what, window) => {
  headless();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.stubGlobal('window', window);
  const store = browserStore();
  expect(store.getItem('name')).toBeNull();
  store.setItem('name', '豆豆');
  expect(store.getItem('name')).toBe('豆豆');
  store.removeItem('name');
  expect(store.getItem('name')).toBeNull();
});
