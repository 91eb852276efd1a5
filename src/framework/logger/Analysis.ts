import { gg } from '../gg';

/** Only writes to the log. The real reports go through the platform, with the ids of `ReportDef`. */
export class Analysis {
  report(id: number | string, value?: unknown): void {
    gg.logger.log('analysic', 'report', id, value);
  }
}
