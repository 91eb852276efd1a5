import type { Node } from '#engine';
import { FeadBackOrderStatus } from '#src/features/menu/feedback/tickets';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { deployment } from '#src/platform/records/deployment';
import { opened } from '../opened';
import { TicketSite } from '../ticketSite';

/** The customer service, with tickets in each state. */
export function tickets(stage: Node): void {
  const site = new TicketSite();
  const { Untreated, Processing, Processed } = FeadBackOrderStatus;
  const talks = [
    [
      '功能异常',
      '商店打不开,点击以后一直在转圈,重新登录以后也没有用,请帮我看一下是什么原因,谢谢你们的帮助。',
      Processing,
    ],
    ['支付问题', '购买礼包后没有到账', Processed],
    ['其他', '想要更多的植物!', Untreated],
  ] as const;
  for (const [i, [title, desc, status]] of talks.entries()) {
    const date = `2026-05-2${i} 10:00`;
    site.tickets.push({
      key: `t${i}`,
      type: i === 2 ? 4 : i + 1,
      title,
      desc,
      create_date: date,
      status,
      messages: [
        { user: 2, desc, photo: null, date },
        { user: 1, desc: '您好,我们正在为您处理,请耐心等待。', photo: null, date },
        { user: 2, desc: '', photo: 'pictures/resIconPic/heads/1.png', date },
        { user: 2, desc: '谢谢!', photo: null, date },
      ],
    });
  }
  site.unread = ['t0'];
  deployment.miniGames.feedbackUrl = 'tickets/';
  site.answerAt('tickets/');
  opened(PanelConfigs.FeadBack)(stage);
}
