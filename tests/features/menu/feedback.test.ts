import { expect, test, vi } from 'vitest';
import { EditBox } from '#engine';
import { FeadBackMgr } from '#src/features/menu/feedback/FeadBackMgr';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { deployment } from '#src/platform/records/deployment';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';
import { TicketSite } from '../../../dev/ticketSite';

const SITE = 'https://service.example/';

const talk = (status: number) => ({
  key: `old${status}`,
  type: 1,
  title: '功能异常',
  desc: '坏了',
  create_date: '',
  status,
  messages: [{ user: 1, desc: '您好', photo: null, date: '' }],
});

/** The customer service is open to a player on WeChat. */
async function serviceWorld(...tickets: TicketSite['tickets']) {
  const site = new TicketSite();
  site.tickets.push(...tickets);
  const world = await panelWorld();
  site.answerAt(SITE);
  vi.spyOn(deployment.miniGames, 'feedbackUrl', 'get').mockReturnValue(SITE);
  vi.spyOn(vq_adapter.inst, 'onWx').mockReturnValue(true);
  // Modules take real time to load.
  for (const page of [PanelConfigs.FeadBackChoose, PanelConfigs.FeadBackChat]) await gg.panelRouter.loadAsync(page);
  const panel = await world.open(PanelConfigs.FeadBack);
  await world.run(1);
  const button = (name: string) => panel.descendant(name)!;
  return {
    ...world,
    site,
    panel,
    button,
    field: () => panel.descendant('_words')!.needComponent(EditBox),
    async press(name: string): Promise<void> {
      world.tap(button(name));
      await world.run(1.5);
    },
  };
}

test('a question opens one ticket, however often it is sent, and what isn’t sent stays in the field', async () => {
  const { field, press, site, tap, button, run, toasts } = await serviceWorld();
  await press('_btQuestion#2');
  site.isDown = true;
  field().text = '没有到账';
  await press('_btSend');
  expect([toasts.length, field().text, gg.userMgr.feadBackOrderNum]).toEqual([1, '没有到账', 0]);
  site.isDown = false;
  tap(button('_btSend'));
  tap(button('_btSend'));
  await run(2);
  expect(site.tickets).toMatchObject([{ type: 2, title: '支付问题', desc: '没有到账' }]);
  expect([field().text, gg.userMgr.feadBackOrderNum]).toEqual(['', 1]);
  field().text = '请快一点';
  await press('_btSend');
  expect(site.tickets[0]!.messages.map(({ desc }) => desc)).toEqual(['没有到账', '请快一点']);
  expect(gg.userMgr.getFeadBackChatMapNum('ticket1')).toBe(2);
});

test('a picture and a text make one ticket of two messages; the picture can be looked at', async () => {
  const { field, panel, press, run, site, tap } = await serviceWorld();
  const { platform } = vq_common;
  let ask = { complete() {}, sucess(_: string) {} };
  vi.spyOn(platform, 'chooseMedia').mockImplementation((request) => {
    ask = request as typeof ask;
  });
  vi.spyOn(platform, 'uploadFile').mockImplementation(({ imagePath, sucess }) => sucess?.(`${SITE}${imagePath}`));
  await press('_btQuestion#1');
  await press('_btPhoto');
  await press('_btChoosePhoto');
  // The player cancels the choice of a photo, and then chooses one after all.
  ask.complete();
  await run(0.5);
  await press('_btChoosePhoto');
  ask.sucess('picture.png');
  ask.complete();
  await run(0.5);
  field().text = '看图';
  await press('_btSend');
  expect(site.tickets.map(({ messages }) => messages.map(({ desc, photo }) => [desc, photo]))).toEqual([
    [
      ['', `${SITE}picture.png`],
      ['看图', null],
    ],
  ]);
  const preview = vi.spyOn(platform, 'previewMedia').mockReturnValue();
  const sent = [...panel.walk()].find(({ activeInTree, name }) => activeInTree && name === '_btCheckImg')!;
  tap(sent);
  expect(preview).toHaveBeenCalledWith({ sources: [{ url: `${SITE}picture.png` }] });
});

test.each([
  ['an open ticket goes on', 2, 1],
  ['a closed one is over, so a new one begins', 3, 2],
])('%s', async (_, status, count) => {
  const { field, press, site } = await serviceWorld(talk(status));
  await press('_btQuestion#1');
  field().text = '又坏了';
  await press('_btSend');
  expect(site.tickets).toHaveLength(count);
});

test('an answer is no longer new once it was read by way of its subject', async () => {
  const { press, run, site } = await serviceWorld(talk(2));
  site.unread = ['old2', 'other'];
  await FeadBackMgr.Inst.getOrderNewMessage();
  const unread = () => site.unread.filter((key) => FeadBackMgr.Inst.feadBackHistoryHasRed(key));
  site.isDown = true;
  await press('_btQuestion#1');
  expect(unread()).toEqual(['old2', 'other']);
  // The conversation is fetched again from time to time.
  site.isDown = false;
  await run(30);
  expect(unread()).toEqual(['other']);
});

test('a player who is muted, or has asked too much today, is told so', async () => {
  const { press, site, toasts } = await serviceWorld();
  gg.userMgr.feadBackOrderNum = 5;
  await press('_btQuestion#1');
  site.ban = 1;
  await FeadBackMgr.Inst.getMutedStatus();
  await press('_btQuestion#1');
  expect(toasts).toEqual(['今日反馈已达上限!', '您已被禁言!']);
  expect(site.asked).not.toContain('tie/question');
});

test('operators can allow no new questions at all', async () => {
  const { press, toasts } = await serviceWorld();
  vq_common.config._setUMSConfig({ Order_count: '0' });
  await press('_btQuestion#1');
  expect(toasts).toEqual(['今日反馈已达上限!']);
});

test('a new day resets the counts of questions and messages', async () => {
  const { clock } = await serviceWorld();
  gg.userMgr.feadBackOrderNum = 5;
  gg.userMgr.setFeadBackChatMapNum('a', 6);
  FeadBackMgr.Inst.getFeadBackLimitData();
  expect(gg.userMgr.feadBackOrderNum).toBe(5);
  clock.advance(DAY);
  FeadBackMgr.Inst.getFeadBackLimitData();
  expect([gg.userMgr.feadBackOrderNum, gg.userMgr.getFeadBackChatMapNum('a')]).toEqual([0, 0]);
});
