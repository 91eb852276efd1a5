import { expect, test, vi } from 'vitest';
import starPrefab from '#assets/resFirstLoadHalvex/prefabs/starCom';
import { Label, type Node, Skeleton, Sprite, services, use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { UserMgr } from '#src/player/UserMgr';
import { HeadBox_Config } from '#src/tables/configs';
import type { OwnedRune } from '#src/tables/rows/runes';
import { CurrencyComm } from '#src/ui/badges/CurrencyComm';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { RuneComm } from '#src/ui/badges/RuneComm';
import { StarCom_Style, StarComm } from '#src/ui/badges/StarComm';
import { currencyBadge, headIcon, runeStrip, starLevel } from '#src/ui/kit/badges';
import { icon } from '#src/ui/kit/basic';
import { TrophyShowCom } from '#src/ui/spare/TrophyShowCom';
import { serveBundles } from '#tests/kit/bundles';
import { cardWorld } from '../cardWorld';

const texts = (node: Node): string[] =>
  node.getComponentsInChildren(Label).flatMap((label) => (label.isOn && label.text ? label.text : []));

test('a star level shows once, however often it is set while the star is on its way', async () => {
  const { put, game } = cardWorld();
  serveBundles({ 'resFirstLoadHalvex/prefabs/starCom': starPrefab });
  const star = put(starLevel('star', StarCom_Style.style2)).needComponent(StarComm);
  star.level = 3;
  star.level = 5;
  star.level = Number.NaN;
  await game.run(0.1);
  expect(texts(star.node)).toEqual(['5']);
  star.level = -3;
  expect(texts(star.node)).toEqual(['0']);
});

test('a star that was set while its card was hidden is still there when the card shows', async () => {
  const { put, game } = cardWorld();
  serveBundles({ 'resFirstLoadHalvex/prefabs/starCom': starPrefab });
  const node = put({ ...starLevel('star', StarCom_Style.style1), active: false });
  node.needComponent(StarComm).level = 2;
  await game.run(0.1);
  node.active = true;
  expect(texts(node)).toEqual(['2']);
});

test('a counter follows the player while it is on, and its button keeps its size', async () => {
  const player = { JB: 999_999 };
  const { put, game, opened } = cardWorld({ player: player as Partial<UserMgr> });
  // No panels are registered here: pretend that the shop is.
  gg.panelRouter.has = () => true;
  let isPayOpen = false;
  Object.assign(vq_common, { config: { getUms_PayOpen: () => isPayOpen } });
  const toast = vi.spyOn(gg.tzUtils, 'showToast').mockImplementation(() => {});
  const node = put(currencyBadge('gold', CurrencyBadge.Gold, { at: [300, 300] }));
  expect(texts(node)).toEqual(['999999']);
  player.JB = 1_234_567;
  gg.eventManager.emit('OnUserCoinChange');
  expect(texts(node)).toEqual(['1234k']);

  const plus = node.need('plus');
  game.press(plus);
  expect(toast).toHaveBeenCalledWith('IOS暂未开放');
  expect(opened).toEqual([]);
  await game.run(0.05);
  node.active = false;
  player.JB = 5;
  gg.eventManager.emit('OnUserCoinChange');
  expect(node.needComponent(CurrencyComm).valLabel.text).toBe('1234k');
  node.active = true;
  expect([texts(node), plus.scale]).toEqual([['5'], 1]);

  isPayOpen = true;
  game.press(plus);
  expect(opened.map(({ data }) => data)).toEqual([{ entranceType: 0, mallType: 6 }]);
});

test('the time to the next stamina shows while some is missing', () => {
  const updateTlTime = (): void => gg.eventManager.emit('updateTlTime', '04:59');
  const player = { TL: 29, getTLServerData: () => ({ maxPhysicalStrength: 30 }), updateTlTime };
  const { put } = cardWorld({ player: player as unknown as Partial<UserMgr> });
  const node = put(currencyBadge('stamina', CurrencyBadge.TL));
  expect(texts(node)).toEqual(['29', '04:59']);
  player.TL = 30;
  gg.eventManager.emit('OnUserTLChange');
  expect(texts(node)).toEqual(['30']);
});

test('a caller can wait until a head and its frame are there', async () => {
  const { put } = cardWorld();
  vi.spyOn(services.pictures, 'load').mockResolvedValue({ width: 160, height: 160 });
  const head = put(headIcon('head')).needComponent(HeadIcon);
  await head.setData('pictures/resIconPic/heads/7.png', 101);
  const pathOf = (name: string) => head.node.need(name).needComponent(Sprite).picture?.path;
  expect([pathOf('head'), pathOf('frame')]).toEqual([
    'pictures/resIconPic/heads/7.png',
    expect.stringContaining('headBox/101'),
  ]);
});

test('of two animated head boxes the last one plays, whichever arrives first', async () => {
  const { put, game } = cardWorld();
  const rows = ['leaves', 'stars'].map((effect, i) => ({ boxID: i + 1, boxName: '', text: '', effect }));
  HeadBox_Config.InitDataWith(rows);
  const arrive = new Map<string, () => void>();
  const load = (url: string) =>
    new Promise<{ width: number; height: number }>((resolve) => {
      arrive.set(url.split('/').at(-1)!, () => resolve({ width: 8, height: 8 }));
    });
  vi.spyOn(services.pictures, 'load').mockImplementation(load);
  const head = put(headIcon('head')).needComponent(HeadIcon);
  head.setData('', 1);
  head.setData('', 2);
  arrive.get('stars_tex.png')!();
  await game.run(0.1);
  arrive.get('leaves_tex.png')!();
  await game.run(0.1);
  expect(head.node.getComponentInChildren(Skeleton)?.data?.name).toMatch(/stars$/);
  head.setData('', 0);
  expect(head.node.child('dragonBones')?.active).toBe(false);
});

test('runes that the player no longer has leave no gap', () => {
  const { put } = cardWorld();
  const owned = (id: string | number) => (id === 2 ? null : ({ id: 7, quality: 1, level: Number(id) } as OwnedRune));
  vi.spyOn(RuneMgr.INST, 'getRuneByIncrementId').mockImplementation(owned);
  const strip = put(runeStrip('runes')).needComponent(RuneComm);
  strip.updateUIByRuneIDs([1, 2, '3', 4]);
  expect(texts(strip.node)).toEqual(['1', '3', '4']);
  strip.updateUIByRuneIDs([4]);
  expect(texts(strip.node)).toEqual(['4']);
});

test('a trophy whose effect is missing appears without it', async () => {
  const { put, game } = cardWorld();
  serveBundles({});
  const trophy = put(icon('cup', '', { size: [9, 9], extra: [use(TrophyShowCom)] })).needComponent(TrophyShowCom);
  const done = vi.fn();
  trophy.playAni(done);
  await game.run(0.1);
  expect(done).toHaveBeenCalledOnce();
  expect(trophy.getComponent(Sprite)?.enabled).toBe(true);
});
