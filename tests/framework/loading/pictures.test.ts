import { beforeEach, expect, test, vi } from 'vitest';
import { assets, Node, type Picture, type Size, Sprite, services } from '#engine';
import { setHeadIcon } from '#src/framework/loading/heads';
import { Preload } from '#src/framework/loading/Preload';
import { clearPicture, loadIconSprite } from '#src/framework/loading/pictures';
import { BundleType } from '#src/framework/panels/BundleConfigs';
import { platform } from '#src/platform/records/current';
import { answer } from '#tests/kit/answer';
import { headless } from '#tests/kit/headless';

/** Pictures arrive when the test says so; the address or path is the key. */
const arrivals = new Map<string, (found: boolean) => void>();
let asked: string[];
let freed: number;

function arrive(key: string, found = true): void {
  arrivals.get(key)?.(found);
  arrivals.delete(key);
}

function wait<T>(key: string, value: T): Promise<T> {
  asked.push(key);
  return new Promise((resolve, reject) => {
    arrivals.set(key, (found) => (found ? resolve(value) : reject(new Error(`no ${key}`))));
  });
}

beforeEach(() => {
  headless();
  arrivals.clear();
  asked = [];
  freed = 0;
  platform.cdnResUrl = 'https://cdn.test/';
  answer({ packages: { getBundleType: () => BundleType.none } });
  services.pictures = {
    ...services.pictures,
    load: (url) => wait<Size>(url, { width: 160, height: 120 }),
    freeUnused: () => void freed++,
  };
  assets.setSource(async (name) => ({
    list: () => [],
    load: (path) => wait<Picture>(`${name}/${path}`, { path: `${name}/${path}`, width: 50, height: 50 }),
    free() {},
  }));
  Preload.instance.clearCach();
  freed = 0;
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

const makeSprite = (): Sprite => new Node().addComponent(Sprite);
const shown = (sprite: Sprite): string | undefined => sprite.picture?.path;

test('the last request for a sprite wins, whatever arrives first', async () => {
  const sprite = makeSprite();
  const both = [loadIconSprite(sprite, 'resComm/old'), loadIconSprite(sprite.node, 'resComm/new')];
  await vi.waitFor(() => expect(asked).toHaveLength(2));
  arrive('resComm/new');
  await both[1];
  arrive('resComm/old');
  await both[0];
  expect(shown(sprite)).toBe('resComm/new');
});

test.each<[string, (sprite: Sprite) => void, string | undefined]>([
  ['cleared for another row', clearPicture, undefined],
  ['given another picture', (sprite) => (sprite.picture = { path: 'mine', width: 1, height: 1 }), 'mine'],
  ['destroyed', (sprite) => sprite.node.destroy(), undefined],
])('a sprite that was %s meanwhile is left alone', async (_, change, expected) => {
  const sprite = makeSprite();
  const loading = loadIconSprite(sprite, 'resComm/late');
  await vi.waitFor(() => expect(asked).toHaveLength(1));
  change(sprite);
  arrive('resComm/late');
  await loading;
  expect(shown(sprite)).toBe(expected);
});

test('an icon is loaded from its address once, and again after a failure', async () => {
  const address = 'https://cdn.test/resIconPic/award_item/itemaward1.png';
  const get = () => Preload.instance.getCachReslPic('resIconPic/award_item/itemaward1');
  const failed = get();
  arrive(address, false);
  expect(await failed).toBeNull();
  const first = get();
  arrive(address);
  expect(await first).toEqual({ path: address, width: 80, height: 60 });
  expect(await get()).toBe(await first);
  expect(asked).toEqual([address, address]);
});

test('clearing the cache frees only what is not shown', async () => {
  const sprite = makeSprite();
  const loading = loadIconSprite(sprite, 'resIconPic/a');
  arrive('https://cdn.test/resIconPic/a.png');
  await loading;
  Preload.instance.clearCach();
  expect([shown(sprite), freed]).toEqual(['https://cdn.test/resIconPic/a.png', 1]);
});

test('a head without an avatar, or with a broken one, is the default head', async () => {
  const [plain, broken] = [makeSprite(), makeSprite()];
  setHeadIcon('', plain);
  setHeadIcon('https://avatars.test/1', broken);
  arrive('https://avatars.test/1', false);
  await vi.waitFor(() => expect(arrivals.has('resComm/textures/loadSp/head2')).toBe(true));
  arrive('resComm/textures/loadSp/head2');
  await vi.waitFor(() => expect(shown(broken)).toBe('resComm/textures/loadSp/head2'));
  expect(shown(plain)).toBe('resComm/textures/loadSp/head2');
});
