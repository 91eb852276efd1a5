import { deployment } from '#src/platform/records/deployment';

/** The members of a standard WebSocket that the game uses. */
export interface StandardSocket {
  binaryType: string;
  readonly readyState: number;
  onopen: ((event: Event) => void) | null;
  onmessage: ((event: MessageEvent) => void) | null;
  onerror: ((event: Event) => void) | null;
  onclose: ((event: CloseEvent) => void) | null;
  send(data: Uint8Array<ArrayBuffer>): void;
  close(code?: number, reason?: string): void;
}

/** The native runtime's class also takes a certificate. */
type SocketClass = new (url: string, protocols?: string[], certificate?: string) => StandardSocket;

/** Where standard sockets come from. A native runtime or a test puts its own in. */
export const sockets = {
  open(url: string, certificate: string | null): StandardSocket {
    const Socket: SocketClass = globalThis.WebSocket;
    return certificate ? new Socket(url, [], certificate) : new Socket(url);
  },
  /** The local path of the certificate that native Android trusts. */
  loadCertificate: (): Promise<string | null> => Promise.resolve(deployment.cacert || null),
};
