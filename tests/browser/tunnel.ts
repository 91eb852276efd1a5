import type { Page, WebSocketRoute } from 'playwright-core';

/** Where somebody has no network. */
export interface Tunnel {
  enter(): Promise<void>;
  leave(): Promise<void>;
}

/** Before the page loads: browsers leave open sockets alone when they are offline. */
export async function tunnelFor(page: Page): Promise<Tunnel> {
  const sockets = new Set<WebSocketRoute>();
  let isInside = false;
  await page.routeWebSocket(/./, (socket) => {
    if (isInside) {
      void socket.close();
      return;
    }
    socket.connectToServer();
    sockets.add(socket);
  });
  return {
    async enter() {
      isInside = true;
      await page.context().setOffline(true);
      for (const socket of sockets) await socket.close();
      sockets.clear();
    },
    async leave() {
      isInside = false;
      await page.context().setOffline(false);
    },
  };
}
