import { expect, test } from 'vitest';
import { MailMgr } from '#src/features/rewards/mail/MailMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';

const mail = (mailId: number, hours: number) => ({
  mailId,
  state: 1,
  mailTitle: '你好',
  mailContent: '',
  createTime: 0,
  expiryTime: vq_common.servertime.now + hours * 3_600_000,
  rewardInfoBeans: [],
});

test('mails that have expired or are gone from the server don’t hide others', async () => {
  const { server, run } = await panelWorld();
  const fetch = async (...mailMap: object[]) => {
    server.answer('mail/mailHomeV1', { mailMap });
    const fetched = MailMgr.Inst.requestData();
    await run(1);
    expect(await fetched).toBe(true);
    return MailMgr.Inst.canMail()?.mailId;
  };
  expect(await fetch(mail(3, 1), mail(2, 1), mail(1, -1))).toBe(2);
  expect(await fetch(mail(3, 1))).toBe(3);
  expect(await fetch()).toBeUndefined();
});

test('a refused mail is looked up again', async () => {
  const { server, run } = await panelWorld();
  server.answer('mail/mailHomeV1', { mailMap: [mail(1, 1)] });
  void MailMgr.Inst.requestData();
  await run(1);
  server.answer('mail/mailHomeV1', { mailMap: [] });
  server.answer('mail/receiveMailV1', { error: 3, msg: '该邮件不存在' });
  const taken = MailMgr.Inst.receiveMail(1);
  await run(2);
  expect([await taken, MailMgr.Inst.canMail()]).toEqual([false, null]);
});

test('the mail window can be closed without an answer, and the rewards come later, once', async () => {
  const { server, run, open, tap, isOpen, catchOpenings } = await panelWorld();
  server.answer('mail/mailHomeV1', { mailMap: [mail(1, 1)] });
  void MailMgr.Inst.requestData();
  await run(1);
  const panel = await open(PanelConfigs.mail);
  const opened = catchOpenings();
  server.answer('mail/receiveMailV1', { rewards: [{ rewardType: 1, detailRewardType: 1, rewardNum: 5 }] });
  server.spoil('mail/receiveMailV1', 'lose');
  tap(panel.descendant('_btReceive')!);
  await run(0.3);
  tap(panel.descendant('_btClose')!);
  await run(0.5);
  expect([isOpen(PanelConfigs.mail), opened.length]).toEqual([false, 0]);
  void MailMgr.Inst.receiveMail(1);
  await run(10);
  expect([opened.length, MailMgr.Inst.canMail()]).toEqual([1, null]);
});

test('a claimed mail doesn’t come back with an older list', async () => {
  const { server, run, catchOpenings } = await panelWorld();
  const opened = catchOpenings();
  server.answer('mail/mailHomeV1', { mailMap: [mail(1, 1)] });
  server.answer('mail/receiveMailV1', { rewards: [{ rewardType: 1, detailRewardType: 1, rewardNum: 5 }] });
  void MailMgr.Inst.requestData();
  await run(1);
  void MailMgr.Inst.receiveMail(1);
  void MailMgr.Inst.requestData();
  await run(1);
  expect([opened.length, MailMgr.Inst.canMail()]).toEqual([1, null]);
});

test('a battleground that comes by mail can be used at once; alone it opens no empty window', async () => {
  const { server, run, catchOpenings } = await panelWorld();
  const opened = catchOpenings();
  server.answer('mail/mailHomeV1', { mailMap: [mail(1, 1)] });
  server.answer('mail/receiveMailV1', { rewards: [{ rewardType: 9, detailRewardType: 3, rewardNum: 1 }] });
  void MailMgr.Inst.requestData();
  await run(1);
  void MailMgr.Inst.receiveMail(1);
  await run(1);
  expect([gg.userMgr.getPlayerMap().includes(3), opened]).toEqual([true, []]);
});
