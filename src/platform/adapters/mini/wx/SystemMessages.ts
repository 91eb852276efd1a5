import { ask } from '../ask';
import { isAtLeast } from '../isAtLeast';
import type { MiniGameRuntime } from '../Runtime';

const OLDEST_RUNTIME = '2.32.1';

/** Messages of the runtime itself that the player may order, such as those about a new version. */
export class SystemMessages {
  /** Types of messages that the player has accepted. */
  private _subscriptions: string[] = [];

  constructor(private readonly runtime: MiniGameRuntime) {}

  async _getSubscriptionsSetting(): Promise<void> {
    const setting = await ask(this.runtime, 'getSetting', { withSubscriptions: true }).catch(() => null);
    if (!setting) return;
    const { mainSwitch, itemSettings = {} } = setting.subscriptionsSetting ?? {};
    const accepted = Object.entries(itemSettings).filter(([, answer]) => answer === 'accept');
    this._subscriptions = mainSwitch ? accepted.map(([type]) => type) : [];
  }

  /** Rejects when the player doesn't want them, or the runtime is too old. */
  async request(types: string[]): Promise<void> {
    if (!types.length || !isAtLeast(this.runtime, OLDEST_RUNTIME)) throw new Error('no system messages');
    const msgTypeList = types.filter((type) => !this._subscriptions.includes(type));
    if (!msgTypeList.length) return;
    await ask(this.runtime, 'requestSubscribeSystemMessage', { msgTypeList });
    void this._getSubscriptionsSetting();
  }
}
