/** What the standard socket is used for; the constants are those of every WebSocket. */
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

/** Where standard sockets come from. A native runtime or a test puts its own in. */
export const sockets = {
  open: (url: string, _certificate: string | null): StandardSocket => new globalThis.WebSocket(url),
  /** The local path of the certificate that native Android trusts. */
  loadCertificate: (): Promise<string | null> => Promise.resolve(null),
};
