import { expect, test, vi } from 'vitest';
import { director, Particles } from '#engine';
import type { GameMgr } from '#src/battle/run/GameMgr';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { AudioMgr } from '#src/framework/audio/AudioMgr';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { Broadcast } from '#src/framework/notice/Broadcast';
import { ENoticeType } from '#src/framework/notice/ENoticeType';
import { Notice } from '#src/network/proto/messages';
import type { ServerTables } from '#src/tables/server/ServerTables';
import { mainCanvas } from '../feedback/fixture';

const rows = [
  { id: 1, noticeInfo: '恭喜#n#获得#n#!', colour: 'ffd24a', play: 0 },
  { id: 2, noticeInfo: 'n登顶', colour: '', play: 1 },
];

async function world() {
  const { game, canvas } = mainCanvas();
  gg.gameMgr = {
    allConfigData: { noticeConfig: rows } as Partial<ServerTables>,
    getGlobalConfg: (id) => (id === GlobalSetting.noticeMinutes ? { globalNum: 1 } : null),
  } as Partial<GameMgr> as GameMgr;
  const prefab = await loadBundleConfig('resComm/prefabs/notice/broadcast', 'prefab');
  const bar = canvas.need('NoticeLayer').addChild(prefab!.instantiate()).needComponent(Broadcast);
  const done = vi.fn();
  const marquee = (msgId: number, ...params: string[]) => new Notice({ type: ENoticeType.Marquee, msgId, params });
  const system = (content: string) => new Notice({ type: ENoticeType.SystemNotice, content });
  /** Seconds in which the bar's text runs through once. */
  const pass = () => (Math.floor(bar.richText.node.width / 2) + Math.floor(bar.mask.width / 2)) * (2 / 70);
  return { game, bar, done, marquee, system, pass };
}

test('a marquee colours the values in its text, and shows names just as players wrote them', async () => {
  const { bar, marquee } = await world();
  bar.showNotice(marquee(1, '<b>#n&', '宝箱'));
  expect(bar.richText.text).toBe('恭喜<color=#1cff86>&lt;b&gt;#n&amp;</color>获得<color=#ffd24a>宝箱</color>!');
});

test('a marquee crosses the bar once, slowly also while a fight runs fast; another notice is refused meanwhile', async () => {
  const { game, bar, done, marquee, system, pass } = await world();
  director.speed = 4;
  expect(bar.showNotice(marquee(1, '甲', '乙'), true, done)).toBe(true);
  const refused = vi.fn();
  expect(bar.showNotice(system('维护'), true, refused)).toBe(false);
  await game.run(pass() - 0.2);
  expect(done).not.toHaveBeenCalled();
  await game.run(0.3);
  expect(done).toHaveBeenCalledOnce();
  expect(refused).not.toHaveBeenCalled();
  expect(bar.showNotice(system('维护'))).toBe(true);
});

test('a notice without a text ends at once', async () => {
  const { bar, done, marquee, system } = await world();
  expect(bar.showNotice(marquee(99), true, done)).toBe(true);
  expect(bar.showNotice(system(''), true, done)).toBe(true);
  expect(done).toHaveBeenCalledTimes(2);
});

test('every system notice scrolls on until its own time is over', async () => {
  const { game, bar, done, system, pass } = await world();
  for (let i = 1; i <= 2; i++) {
    bar.showNotice(system('今晚维护'), true, done);
    await game.run(59);
    expect(done).toHaveBeenCalledTimes(i - 1);
    await game.run(1 + pass() + 0.2);
    expect(done).toHaveBeenCalledTimes(i);
  }
});

test('a hidden bar scrolls on unseen', async () => {
  const { game, bar, done, marquee, pass } = await world();
  expect(bar.node.opacity).toBe(0);
  bar.showNotice(marquee(1, '甲', '乙'), true, done);
  bar.hide();
  await game.run(0.25);
  expect(bar.node.opacity).toBe(0);
  const { x } = bar.richText.node;
  bar.show();
  await game.run(0.25);
  expect(bar.node.opacity).toBe(255);
  expect(bar.richText.node.x).toBeLessThan(x);
  await game.run(pass());
  expect(done).toHaveBeenCalledOnce();
});

test('fireworks go off three times, and then are gone, also while a fight is paused', async () => {
  const { game, bar, marquee } = await world();
  gg.audioMgr = AudioMgr.Inst;
  const sound = vi.spyOn(gg.audioMgr, 'playEffect');
  director.pause();
  bar.showNotice(marquee(2, '甲'));
  await game.run(0.4);
  expect(sound).not.toHaveBeenCalled();
  const bursts: string[] = [];
  for (const burst of bar.skeNode.children) burst.on('activity', (on) => on && bursts.push(burst.name));
  await game.run(12.3);
  expect(sound.mock.calls).toEqual([['main/peakNoOne']]);
  expect(bursts).toEqual(Array(3).fill(['yh1_ske', 'yh2_ske', 'yh3_ske']).flat());
  expect(bar.skeNode.active).toBe(false);
  const flying = bar.skeNode.getComponentsInChildren(Particles).flatMap(({ particles }) => particles);
  expect(flying).toEqual([]);
});
