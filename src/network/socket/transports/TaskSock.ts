import { gg } from '#src/framework/gg';
import type { ClientMessage } from '#src/network/proto/classes';
import type { MiniGameRuntime } from '#src/platform/host';
import { BaseSock, type ConnectOptions } from './BaseSock';
import type { SocketTask } from './SocketTask';

type State = 'none' | 'connecting' | 'open';

/** What the sockets of the mini-game runtimes share. */
export abstract class TaskSock extends BaseSock<SocketTask> {
  /** Kept here, since not all runtimes tell the state of a socket. */
  private _state: State = 'none';

  protected abstract readonly name: string;
  protected abstract readonly runtime: MiniGameRuntime | undefined;

  connect(options: ConnectOptions): boolean {
    if (this._state === 'connecting') {
      gg.logger.log(`${this.name} connecting, wait for a moment...`);
      return false;
    }
    const task = this.runtime?.connectSocket?.({ url: this.getUrl(options) });
    if (!task) return false;
    this._ws = task;
    this._state = 'connecting';
    const on = <V extends unknown[]>(state: State, tell: (...values: V) => void) =>
      this.whileCurrent(task, (...values: V) => {
        this._state = state;
        tell(...values);
      });
    task.onOpen(on('open', () => this.onConnected()));
    task.onMessage(on('open', (event: { data: unknown }) => this.onMessage(event)));
    task.onError(on('none', (error: unknown) => this.onError(error)));
    task.onClose(on('none', (event: unknown) => this.onClosed(event)));
    return true;
  }

  send(message?: ClientMessage): boolean {
    if (this._state !== 'open') return false;
    // the runtimes send the whole buffer, so it holds nothing else
    this._ws!.send({ data: new Uint8Array(this.encodeDataBuffer(message)).buffer, complete() {} });
    return true;
  }

  close(code?: number, reason?: string): void {
    this._state = 'none';
    this._ws?.close({ code, reason });
  }
}
