/** The socket of a mini-game runtime. */
export interface SocketTask {
  onOpen(callback: () => void): void;
  onMessage(callback: (event: { data: unknown }) => void): void;
  onError(callback: (error: unknown) => void): void;
  onClose(callback: (event: unknown) => void): void;
  send(options: { data: ArrayBuffer; complete(): void }): void;
  close(options: { code?: number; reason?: string }): void;
}
