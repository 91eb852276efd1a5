import { scramble, unscramble } from '#src/network/http/scramble';
import { type SaveUpload, type ServerReply, savePaths } from '#src/network/messages/http';
import type { Fields, RequestPath, RequestReply } from '#src/network/messages/requests/index';
import { deployment } from '#src/platform/records/deployment';
import { GAME, SERVER } from '#tools/playerKey';

/** Sends a body to an address, and returns the reply. Throws when one of them is lost. */
export type Line = (url: string, body: string) => Promise<string>;

/** A player's connection to a server, which speaks as the game does. */
export class Client {
  private _key = '';
  private _saves = 0;

  constructor(
    public address: string,
    readonly openId: string,
    private readonly _line: Line,
  ) {}

  /** The key under which rooms list this player. */
  get key(): string {
    return [SERVER, GAME, this.openId].join('_');
  }

  async login(): Promise<RequestReply<'userInfo/login'>> {
    const body = JSON.stringify({ nickName: this.openId, avatar: '' });
    const reply: RequestReply<'userInfo/login'> = JSON.parse(await this._line(this._urlOf('userInfo/login'), body));
    this._key = reply.data!.sk;
    return reply;
  }

  /** Whether the player is still logged in here. The game checks this before it asks anything else. */
  async check(): Promise<boolean> {
    const { session_key }: RequestReply<'userInfo/getSessionKey'> = JSON.parse(
      await this._line(this._urlOf('userInfo/getSessionKey'), '{}'),
    );
    return session_key === this._key;
  }

  async ask<P extends RequestPath>(path: P, fields: Fields<P> & { requestId?: string }): Promise<RequestReply<P>> {
    const parm = scramble(JSON.stringify(fields), this._key);
    const text = unscramble(await this._line(this._urlOf(path), JSON.stringify({ parm })), this._key);
    return JSON.parse(text!) as ServerReply as RequestReply<P>;
  }

  async save(data: string): Promise<void> {
    const upload: SaveUpload = {
      gameId: GAME,
      openId: this.openId,
      serverId: Number(SERVER),
      dataKey: GAME,
      unionId: '',
      version: String(++this._saves),
      data,
    };
    await this._line(`${this.address}${deployment.bigDataUrl}${savePaths.write}`, JSON.stringify(upload));
  }

  private _urlOf(path: string): string {
    return `${this.address}data/${path}?gameId=${GAME}&openId=${this.openId}&serverId=${SERVER}`;
  }
}
