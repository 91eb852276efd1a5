import { type Mood, respond } from '../adapters/moods';

type Said = [entry: string, value?: unknown];

interface Answers {
  good: Said[];
  bad?: Said[];
}

interface Purchase {
  transactionId: string;
  customId: string;
  productId: string;
}

/** On which entries it answers. */
const answers: Record<string, Answers> = {
  getparam: { good: [['getparamback', { gameid: '7', gamepath: '7', videoId: '', isAudit: false }]] },
  login: { good: [['logincomplete', { account: { openId: 'me' }, code: 'code' }]], bad: [['loginerror', '5']] },
  auth: { good: [['authcomplete', { nickName: '土豆' }]], bad: [['autherror', { code: 5 }]] },
  setclipboarddata: { good: [['clipback', 'success']], bad: [['clipback', 'fail']] },
  openPermissions: { good: [['openPermissions', 'true']], bad: [['openPermissions', 'false']] },
  realNameAuth: { good: [['realNameAuth']] },
  callbridge: { good: [['callbridgeback']] },
  mpsdk_getsuggestlist: { good: [['mpsdk_getsuggestlistcomplete', []]] },
  checkappinstall: { good: [['checkappinstallcomplete', {}]] },
  jumpotherapp: { good: [['jumpothersuc']], bad: [['jumpotherfail']] },
};

/** An app around the game that answers as it likes. */
export class FakeApp {
  mood: Mood = 'answers';
  /** What was paid in the store, until it is finished there. */
  purchases: Purchase[] = [];

  hear(method: string, text: unknown): void {
    const { index, code, ...fields } = readRecord(text);
    const { good, bad = [] } = answers[method] ?? this.store(method, text, fields) ?? answersOf(method, code);
    const say = (all: Said[]) => {
      for (const [entry, value] of all) this.call(index === undefined ? entry : `${entry}_${index}`, value);
    };
    respond(
      this.mood,
      () => say(good),
      () => say(bad),
    );
  }

  /** Tells the game of an event that it hasn't asked for. */
  say(event: string, value: { isEnded?: boolean } = {}): void {
    if (event === 'show') this.call('onresume');
    if (event === 'videoClosed') {
      for (const cmd of value.isEnded ? ['reward', 'end', 'close'] : ['skip', 'close'])
        this.call('showrewardvideoback', { cmd });
    }
    if (event !== 'adClosed') return;
    for (const kind of ['banner', 'interstitial', 'fullscreenvideo', 'express'])
      for (const cmd of ['click', 'end', 'close']) this.call(`show${kind}back_default`, { cmd });
  }

  private store(method: string, text: unknown, order: Readonly<Record<string, string>>): Answers | undefined {
    const found = this.purchases.find(({ transactionId }) => transactionId === text);
    switch (method) {
      case 'pay': {
        const transactionId = `transaction ${this.purchases.length + 1}`;
        const list = [{ transactionId, customId: order[1]!, productId: order[2]! }];
        if (this.mood !== 'refuses' && this.mood !== 'is silent') this.purchases.push(...list);
        // each of the two apps listens to one of them
        return { good: [['paysuccess'], ['update_transactions', list]], bad: [['payfail']] };
      }
      case 'getreceipt':
        return {
          good: [['getreceipt_complete', found ? { ...found, receipt: 'paid' } : '']],
          bad: [['getreceipt_complete']],
        };
      case 'finish_transaction':
        this.purchases = this.purchases.filter((other) => other !== found);
        return { good: [['finish_transaction_complete', text]], bad: [['finish_transaction_complete']] };
      case 'getunfinishedorders':
        return { good: [['getunfinishedorders_complete', this.purchases]] };
      default:
        return undefined;
    }
  }

  private call(entry: string, value: unknown = ''): void {
    const answered = (globalThis as Record<string, unknown>)[`vq_jsbridge_${entry}`];
    if (typeof answered === 'function') answered(typeof value === 'string' ? value : JSON.stringify(value));
  }
}

/** What the app answers to requests for downloads and ads. All kinds of ads are alike. */
function answersOf(method: string, code: unknown): Answers {
  if (method.startsWith('download'))
    return { good: [[`${method}progress`, '42'], [`${method}success`]], bad: [[`${method}fail`]] };
  const kind = method.replace(/ad$/, '');
  const entry = kind.endsWith('rewardvideo') ? `${kind}back` : `${kind}back_${code}`;
  const [yes, no] = method.startsWith('load') ? ['success', 'fail'] : ['start', 'error'];
  return { good: [[entry, { cmd: yes }]], bad: [[entry, { cmd: no }]] };
}

function readRecord(text: unknown): Readonly<Record<string, string>> {
  try {
    return Object(JSON.parse(String(text)));
  } catch {
    return {};
  }
}
