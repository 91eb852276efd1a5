import { gg } from '../gg';

/** Stand-by: the reports that count go through the platform, with the ids of `ReportDef`. */
export class Analysis {
  report(id: number | string, value?: unknown): void {
    gg.logger.log('analysic', 'report', id, value);
  }
}
