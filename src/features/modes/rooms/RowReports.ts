import { wait } from '#engine';
import { rowNow } from '#src/battle/run/rowNow';
import { gg } from '#src/framework/gg';
import type { Fields } from '#src/network/messages/requests/index';
import type { RoomHandle } from '#src/network/messages/rooms';
import { askRoom, UNHEARD } from '#src/network/requests/askRoom';
import { vq_common } from '#src/platform/vq_common';

const standing = ['roomId', 'roundId', 'sunshine', 'battleRoundList', 'otherData'] as const;
type Path =
  'room/buyPlant' | 'room/changePosition' | 'room/compound' | 'room/refreshShop' | 'room/sellOutPlant' | 'room/useItem';
type Deed<P extends Path> = Omit<Fields<P>, (typeof standing)[number]>;
type Report = { [P in Path]: { path: P; deed: Deed<P>; standing?: Standing } }[Path];

const standingNow = () => ({ sunshine: gg.gameMgr.getJBNum(), ...rowNow() });
type Standing = ReturnType<typeof standingNow>;

const AGAIN_MS = 1000;

/**
 * Reports the player's actions to the room one by one, each with the row as it stands when the report is sent. So the
 * last report says everything, and only that one has to arrive.
 */
export class RowReports {
  private _waiting: Report[] = [];
  private _isSending = false;

  constructor(
    private readonly _room: RoomHandle,
    private readonly _refused: (error: number) => void,
  ) {}

  tell<P extends Path>(path: P, deed: Deed<P>): void {
    this._waiting.push({ path, deed } as Report);
    if (!this._isSending) void this._send();
  }

  /**
   * Called when the last skills of the preparation begin: if the player's connection is lost, the server plays them,
   * and needs the row from before them.
   */
  tellReady(): void {
    this._waiting = [{ path: 'room/refreshShop', deed: { isReady: true }, standing: standingNow() }];
    if (!this._isSending) void this._send();
  }

  /** Tells the row from a page that may be closing: at once, though earlier reports may still wait for their answers. */
  tellLast(): void {
    vq_common.serverdata.postLast('room/refreshShop', { roomId: this._room.roomid, ...standingNow() });
  }

  /** Drops waiting reports: from now on the row is reported in another way. */
  drop(): void {
    this._waiting = [];
  }

  private async _send(): Promise<void> {
    this._isSending = true;
    for (let report = this._waiting[0]; report; report = this._waiting[0]) {
      const fields = { ...report.deed, roomId: this._room.roomid, ...(report.standing ?? standingNow()) };
      const { error } = await askRoom(report.path, fields as Fields<Path>);
      if (error && error !== UNHEARD) this._refused(error);
      if (error === UNHEARD && this._waiting.length === 1) await wait(AGAIN_MS);
      else if (this._waiting[0] === report) this._waiting.shift();
    }
    this._isSending = false;
  }
}
