import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { onTestFinished } from 'vitest';
import { type RunningServer, type ServerOptions, startServer } from '#localserver/main';
import { scramble, unscramble } from '#src/network/http/scramble';
import type { ServerReply } from '#src/network/messages/http';
import type { Fields, RequestPath, RequestReply } from '#src/network/messages/requests/index';

/** An empty folder for one test. */
export function folder(): string {
  const path = mkdtempSync(join(tmpdir(), 'sorvane-server-'));
  onTestFinished(() => rmSync(path, { recursive: true }));
  return path;
}

/** A running server with a clock that only the test moves. */
export async function localServer(options: Partial<ServerOptions> = {}) {
  const clock = { now: new Date(2026, 4, 20, 12).getTime() };
  const server: RunningServer = await startServer({
    host: '127.0.0.1',
    port: 0,
    root: folder(),
    dataDir: folder(),
    now: () => clock.now,
    ...options,
  });
  onTestFinished(() => server.close());
  return { ...server, clock, player: (openId = 'me') => new Player(server.address, openId) };
}

type Reply = ServerReply & Record<string, unknown>;

/** Speaks to the game server as the client does. */
export class Player {
  sessionKey = '';

  constructor(
    public address: string,
    readonly openId: string,
  ) {}

  async login() {
    const profile: Fields<'userInfo/login'> = { nickName: '豆豆', avatar: '' };
    const reply = (await this.plain('userInfo/login', profile)) as RequestReply<'userInfo/login'>;
    this.sessionKey = reply.data!.sk;
    return { ...reply, data: reply.data as unknown as Record<string, never> };
  }

  ask<P extends RequestPath>(path: P, body: Fields<P> & { requestId?: string }): Promise<RequestReply<P>> {
    return this.scrambled(path, body) as Promise<ServerReply & object> as Promise<RequestReply<P>>;
  }

  /** Sends any body to any path, scrambled as clients do. */
  async scrambled(path: string, body: object): Promise<Reply> {
    const parm = scramble(JSON.stringify(body), this.sessionKey);
    return JSON.parse(unscramble(await this._post(path, { parm }), this.sessionKey)!);
  }

  async plain(path: string, body: object = {}): Promise<Reply> {
    return JSON.parse(await this._post(path, body));
  }

  private async _post(path: string, body: object): Promise<string> {
    const url = `${this.address}data/${path}?gameId=1&openId=${this.openId}&serverId=201`;
    const reply = await fetch(url, { method: 'POST', body: JSON.stringify(body) });
    if (reply.status !== 200) throw new Error(`status ${reply.status}`);
    return reply.text();
  }
}
