import { strToU8, zipSync } from 'fflate';
import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { gg } from '#src/framework/gg';
import type { Host } from '#src/platform/host';
import { vq_common } from '#src/platform/vq_common';
import { Card_Level_Config, cardEnergy_Config } from '#src/tables/configs';
import { TableMgr } from '#src/tables/TableMgr';
import { platformWorld } from '#tests/platform/fixture';

const archive = (sheets: Record<string, unknown>) =>
  zipSync(Object.fromEntries(Object.entries(sheets).map(([name, rows]) => [name, strToU8(JSON.stringify(rows))])));

/** Answers a download; null fails. */
type Answer = Uint8Array<ArrayBuffer> | null;

function load(world: Parameters<typeof platformWorld>[0], ...answers: Answer[]) {
  const game = platformWorld(world);
  const server = world?.platform?.chooseServer;
  if (server) vq_common.platform.setServerId(server);
  const urls: string[] = [];
  services.fetchData = async (url) => {
    urls.push(url);
    const answer = answers.shift();
    if (!answer) throw new Error('no such file');
    return answer.buffer;
  };
  const player = {
    cfgInited: false,
    _checkedNeedTbs: false,
    checkDataNeedTbs: vi.fn(),
    checkDataNeedTbsNData: vi.fn(),
  };
  const announced: boolean[] = [];
  gg.eventManager.on('CONFIG_INIT_OVER', () => announced.push(player.cfgInited));
  const progress: [number, number][] = [];
  new TableMgr(() => player).beginLoadLocalZip((total, done) => progress.push([total, done]));
  return { ...game, urls, player, announced, progress };
}

test('an archive fills its tables, also if it holds an unknown sheet', async () => {
  const game = load(
    { platform: { debug: true } },
    archive({
      'Card_card.json': [{}, { cardID: 1 }, {}],
      'Nobody_knows.json': [],
      'cardEnergy_cardEnergy.v2.json': [{ quality: '5' }],
    }),
  );
  await game.pass(0);
  expect(Card_Level_Config.GetDataList()).toEqual([{ cardID: 1 }]);
  expect(cardEnergy_Config.getDataByKey(5, 'quality')).toEqual({ quality: '5' });
  expect(game.progress).toEqual([
    [3, 1],
    [3, 2],
    [3, 3],
  ]);
  expect(game.console.slice(0, 3)).toEqual([
    'parse local  Card_card.json',
    'parse local  Nobody_knows.json',
    '没有该配置对应解析类 ！  Nobody_knows.json',
  ]);
  expect(game.announced).toEqual([true]);
  expect(game.player.checkDataNeedTbs).toHaveBeenCalledBefore(game.player.checkDataNeedTbsNData);
});

test.each([
  ['missing', null],
  ['cut off', archive({ 'Card_card.json': [{ cardID: 9 }] }).slice(0, 60)],
  ['wrongly filled', archive({ 'Card_card.json': [{ cardID: 9 }], 'Task_Task.json': { error: 1 } })],
])('a %s archive is fetched again, and the player is told', async (_, broken) => {
  Card_Level_Config.InitDataWith([]);
  const game = load({}, broken, broken, archive({}));
  await game.pass(3900);
  expect(game.announced).toEqual([]);
  expect(game.toasts).toHaveLength(2);
  expect(Card_Level_Config.GetDataList()).toEqual([]);
  await game.pass(200);
  expect(game.announced).toEqual([true]);
});

const wechat = (serverId: number) => ({
  host: { runtime: 'wxgame', wx: {} } as Partial<Host>,
  platform: { isWeb: false, chooseServer: serverId, cdnResUrl: 'https://cdn.test/pic/001/', version: '1.2' },
});

test.each([
  ['the browser', {}, 'cfgs/config_wx_1'],
  ['the second value of the page', { host: { pageAddress: 'http://game.test/?a=1&b=tt' } }, 'cfgs/config_tt_1'],
  ['a first value alone', { host: { pageAddress: 'http://game.test/?a=tt' } }, 'cfgs/config_wx_1'],
  ['the first server', wechat(1), 'https://cdn.test/pic/001/../../cfgs/1.2/config_wx_0.bin'],
  ['a later server', wechat(2), 'https://cdn.test/pic/001/../../cfgs/1.2/config_wx_1.bin'],
  [
    'a native app',
    {
      host: { runtime: 'native' } as const,
      platform: { ...wechat(2).platform, platformType: 'taptap' },
    },
    'https://cdn.test/pic/001/../../cfgs/taptap/1.2/config_wx_1.bin',
  ],
])('the address of the archive for %s', async (_, world, url) => {
  const game = load(world, archive({}));
  await game.pass(0);
  expect(game.urls).toEqual([url]);
});
