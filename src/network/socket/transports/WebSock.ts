import { gg } from '#src/framework/gg';
import type { ClientMessage } from '#src/network/proto/classes';
import { vq_adapter } from '#src/platform/vq_adapter';
import { BaseSock, type ConnectOptions } from './BaseSock';
import { type StandardSocket, sockets } from './sockets';

const CONNECTING = 0;
const OPEN = 1;

/** The standard socket: browser, native apps, Huawei quick games. */
export class WebSock extends BaseSock<StandardSocket> {
  connect(options: ConnectOptions): boolean {
    if (this._ws?.readyState === CONNECTING) {
      gg.logger.log('websocket connecting, wait for a moment...');
      return false;
    }
    const url = this.getUrl(options);
    if (vq_adapter.inst.onNativeAndroid()) {
      sockets
        .loadCertificate()
        .then((certificate) => this._open(url, certificate))
        .catch((error) => this.onError(error));
    } else this._open(url, null);
    return true;
  }

  send(message?: ClientMessage): boolean {
    if (this._ws?.readyState !== OPEN) return false;
    this._ws.send(new Uint8Array(this.encodeDataBuffer(message)));
    return true;
  }

  close(code?: number, reason?: string): void {
    this._ws?.close(code, reason);
  }

  private _open(url: string, certificate: string | null): void {
    const socket = sockets.open(url, certificate);
    this._ws = socket;
    socket.binaryType = 'arraybuffer';
    socket.onopen = this.whileCurrent(socket, () => this.onConnected());
    socket.onmessage = this.whileCurrent(socket, (event) => this.onMessage(event));
    socket.onerror = this.whileCurrent(socket, (event) => this.onError(event));
    socket.onclose = this.whileCurrent(socket, (event) => this.onClosed(event));
  }
}
