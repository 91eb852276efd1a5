import { network } from '#src/network/http/send';

interface Ticket {
  key: string;
  type: number;
  title: string;
  desc: string;
  create_date: string;
  status: number;
  messages: { user: number; desc: string; photo: string | null; date: string }[];
}

type Fields = Record<string, string>;

const DATE = '2026-05-22 10:00';
const PAGE = 10;

/** The customer service's site, as far as the game speaks to it. */
export class TicketSite {
  readonly tickets: Ticket[] = [];
  readonly asked: string[] = [];
  ban = 0;
  unread: string[] = [];
  isDown = false;

  /** Answers all requests to this address. Others go where they went before. */
  answerAt(address: string): void {
    const { fetch } = network;
    network.fetch = async (url, init, heard) => {
      if (!url.startsWith(address)) return fetch(url, init, heard);
      heard();
      if (this.isDown) throw new Error('the site is down');
      const [path = '', query = ''] = url.slice(address.length).split('?');
      const fields: Fields = init.body ? JSON.parse(String(init.body)) : Object.fromEntries(new URLSearchParams(query));
      this.asked.push(path);
      const answer = JSON.stringify({ code: 200, ...this._answer(path, fields) });
      return { status: 200, text: async () => answer };
    };
  }

  private _answer(path: string, fields: Fields): object {
    const { key, page } = fields;
    const from = (Number(page) - 1) * PAGE;
    switch (path) {
      case 'player/ban':
        return { ban: this.ban };
      case 'tie/mark':
        return { list: this.unread.map((one) => ({ key: one, new: 1 })) };
      case 'tie/history':
        return { list: this.tickets.slice(from, from + PAGE).map(({ messages: _, ...ticket }) => ticket) };
      case 'tie/detail':
        return { data: { list: this._ticket(key)?.messages ?? [] } };
      case 'tie/question':
        return { key: this._open(fields) };
      case 'answers/append':
        this._ticket(key)?.messages.push(message(fields));
        return {};
      default:
        return { code: 404 };
    }
  }

  private _ticket(key: string | undefined): Ticket | undefined {
    return this.tickets.find((ticket) => ticket.key === key);
  }

  private _open(fields: Fields): string {
    const key = `ticket${this.tickets.length + 1}`;
    const { desc = '', title = '', type } = fields;
    const about = { key, type: Number(type), title, desc, create_date: DATE, status: 1 };
    this.tickets.unshift({ ...about, messages: [message(fields)] });
    return key;
  }
}

const message = ({ desc = '', photo = null }: { desc?: string; photo?: string | null }) => ({
  user: 2,
  desc,
  photo,
  date: DATE,
});
