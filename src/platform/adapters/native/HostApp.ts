import { services } from '#engine';
import { host, type NativeBridge } from '../../host';
import { vq_common } from '../../vq_common';
import { NeutralPlatform } from '../NeutralPlatform';
import { listen } from './entries';

const TEXT = 'Ljava/lang/String;';
const ANSWER_MS = 15_000;

/** Calls the app around the game. Outside of one nothing is called, and nobody answers. */
export abstract class HostApp extends NeutralPlatform {
  bridge: NativeBridge | null = null;
  /** The class that holds the app's methods. */
  abstract readonly bridgeNativePath: string;

  override _init(): void {
    this.bridge = host.bridge ?? null;
    this._initOnShow();
    this._initUMSConfig();
  }

  override _initOnShow(): void {
    listen('vq_jsbridge_onresume', (info) => vq_common.event.event('EVT_PLATFORM_ONSHOW', [info]));
    listen('vq_jsbridge_onpause', (info) => vq_common.event.event('EVT_PLATFORM_ONHIDE', [info]));
  }

  /** Calls a method of the app. False when there is no app, or the app lacks the method. */
  protected tell(method: string, text?: string): boolean {
    return this._send(method, text, 'V') !== null;
  }

  /** Calls a method of the app and returns its immediate answer; null when there is none. */
  protected ask(method: string, text?: string): string | null {
    const answer = this._send(method, text, TEXT)?.answer;
    return answer == null ? null : String(answer);
  }

  /**
   * Calls a method of the app whose answer comes later, through `entry`; rejects when it doesn't come. An answer for
   * which `isAsked` is false belongs to an earlier question.
   */
  protected answerOf(
    entry: string,
    method: string,
    text?: string,
    isAsked: (answer: string) => boolean = () => true,
  ): Promise<string> {
    return new Promise((resolve, reject) => {
      const fail = () => reject(new Error(`no answer to ${method}`));
      const timer = services.wall.setTimeout(fail, ANSWER_MS);
      listen(entry, (answer) => {
        if (!isAsked(answer)) return;
        services.wall.clear(timer);
        resolve(answer);
      });
      if (this.tell(method, text)) return;
      services.wall.clear(timer);
      fail();
    });
  }

  /** Returns what is handed to the app for a call: the method's name and signature, and its values. */
  protected form(method: string, signature: string, values: string[]): [name: string, ...values: string[]] {
    return [method, signature, ...values];
  }

  /** Calls a method of the app; null when there is no app, or an older one that lacks the method. */
  protected call(name: string, ...values: unknown[]): { answer: unknown } | null {
    if (!this.bridge) return null;
    try {
      return { answer: this.bridge.callStaticMethod(this.bridgeNativePath, name, ...values) };
    } catch (error) {
      console.error(`HostApp::${name}->`, String(error));
      return null;
    }
  }

  private _send(method: string, text: string | undefined, result: string) {
    const values = text === undefined ? [] : [text];
    return this.call(...this.form(method, `(${values.length ? TEXT : ''})${result}`, values));
  }
}
