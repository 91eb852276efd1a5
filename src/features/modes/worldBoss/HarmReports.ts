import { gg } from '#src/framework/gg';
import { readMap } from '#src/framework/storage/storedMap';
import type { Fields } from '#src/network/messages/requests/index';
import { claim } from '#src/network/requests/claim';
import { newRequestId } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';

const PATH = 'worldBoss/syncRecordV1';
/** The server takes no reports of a window that has ended so long ago. */
const LATE_MS = 3 * 60_000;

interface Report {
  /** Of the window in which it was done. */
  end: number;
  fields: Fields<typeof PATH>;
}

const waitingKey = (): string => `worldBossHarm${vq_common.mpsdk.openid ?? ''}`;

/** What fights have done to the boss. It waits here until the server has spoken, also while the game is closed. */
export class HarmReports {
  /** Settles when the server knows of all. */
  told: Promise<unknown> = Promise.resolve();

  add(report: Report): void {
    const id = newRequestId();
    this._keep({ ...readMap<Report>(waitingKey()), [id]: report });
    this._tell(id, report);
  }

  /** Once in a game: those that the last one has left. */
  tellLeft(): void {
    const { now } = vq_common.servertime;
    const left = Object.entries(readMap<Report>(waitingKey())).filter(([, { end }]) => now < end + LATE_MS);
    this._keep(Object.fromEntries(left));
    for (const [id, report] of left) this._tell(id, report);
  }

  private _tell(id: string, { fields }: Report): void {
    const heard = claim(PATH, fields, id).then(() => {
      const { [id]: _, ...others } = readMap<Report>(waitingKey());
      this._keep(others);
    });
    this.told = Promise.all([this.told, heard]);
  }

  private _keep(reports: Record<string, Report>): void {
    if (Object.keys(reports).length > 0) gg.storage.setItem(waitingKey(), JSON.stringify(reports));
    else gg.storage.removeItem(waitingKey());
  }
}
