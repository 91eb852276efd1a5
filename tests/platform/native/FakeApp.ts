import { type Mood, respond } from '../adapters/moods';

type Said = [entry: string, value?: unknown];

interface Answers {
  good: Said[];
  bad?: Said[];
}

const purchase = { transactionId: 'new', customId: 'order' };

/** On which entries it answers. */
const answers: Record<string, Answers> = {
  login: { good: [['logincomplete', { account: { openId: 'me' }, code: 'code' }]], bad: [['loginerror', '5']] },
  auth: { good: [['authcomplete', { nickName: '土豆' }]], bad: [['autherror', { code: 5 }]] },
  // each of the two apps listens to one of them
  pay: { good: [['paysuccess'], ['update_transactions', [purchase]]], bad: [['payfail']] },
  getreceipt: {
    good: [['getreceipt_complete', { receipt: 'paid', customId: 'order', productId: '105' }]],
    bad: [['getreceipt_complete']],
  },
  finish_transaction: { good: [['finish_transaction_complete', 'new']], bad: [['finish_transaction_complete']] },
  getunfinishedorders: { good: [['getunfinishedorders_complete', [purchase]]] },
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

  hear(method: string, text: unknown): void {
    const { index, code } = readRecord(text);
    const { good, bad = [] } = answers[method] ?? answersOf(method, code);
    const say = (all: Said[]) => {
      for (const [entry, value] of all) this.call(index === undefined ? entry : `${entry}_${index}`, value);
    };
    respond(
      this.mood,
      () => say(good),
      () => say(bad),
    );
  }

  /** Something happens by itself. */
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

  private call(entry: string, value: unknown = ''): void {
    const answered = (globalThis as Record<string, unknown>)[`vq_jsbridge_${entry}`];
    if (typeof answered === 'function') answered(typeof value === 'string' ? value : JSON.stringify(value));
  }
}

/** Ads and downloads are alike. */
function answersOf(method: string, code: unknown): Answers {
  if (method.startsWith('download'))
    return { good: [[`${method}progress`, '42'], [`${method}success`]], bad: [[`${method}fail`]] };
  const kind = method.replace(/ad$/, '');
  const entry = kind.endsWith('rewardvideo') ? `${kind}back` : `${kind}back_${code}`;
  const [yes, no] = method.startsWith('load') ? ['success', 'fail'] : ['start', 'error'];
  return { good: [[entry, { cmd: yes }]], bad: [[entry, { cmd: no }]] };
}

function readRecord(text: unknown): { index?: number; code?: unknown } {
  try {
    return Object(JSON.parse(String(text)));
  } catch {
    return {};
  }
}
