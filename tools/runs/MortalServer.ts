import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';

/** A server in a process of its own, which can be killed. Its clock is set from outside. */
export class MortalServer {
  address = '';
  starts = 0;
  private _process: ChildProcess | null = null;

  /** `root` is the built game, or an empty folder where nobody looks at it. */
  constructor(
    private readonly _root: string,
    private readonly _dataDir: string,
    public now: number,
  ) {}

  async start(): Promise<void> {
    const script = join(import.meta.dirname, 'process.ts');
    const server = fork(script, [this._root, this._dataDir, String(this.now)], {
      execArgv: ['--import', 'tsx'],
      stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
    });
    this._process = server;
    this.starts++;
    const [line] = await once(server.stdout!, 'data');
    this.address = String(line).trim();
  }

  async kill(): Promise<void> {
    const server = this._process;
    this._process = null;
    if (!server) return;
    const isGone = once(server, 'exit');
    server.kill('SIGKILL');
    await isGone;
  }

  pass(time: number): void {
    this.now += time;
    this._process?.send(this.now, () => {});
  }
}
