import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { folder } from './client';

/** A server that can be killed, and whose clock the test moves. */
export class Mortal {
  now = new Date(2026, 4, 20, 12).getTime();
  address = '';
  starts = 0;
  private _process: ChildProcess | null = null;
  private readonly _folders = [folder(), folder()];

  async start(): Promise<void> {
    const script = join(import.meta.dirname, 'process.ts');
    const server = fork(script, [...this._folders, String(this.now)], {
      execArgv: ['--import', 'tsx'],
      stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
    });
    this._process = server;
    this.starts++;
    const [line] = await once(server.stdout!, 'data');
    this.address = String(line).trim();
  }
  async kill(): Promise<void> {
    const server = this._process!;
    const isGone = once(server, 'exit');
    server.kill('SIGKILL');
    await isGone;
  }
  pass(time: number): void {
    this.now += time;
    this._process?.send(this.now, () => {});
  }
}
