import { vq_common } from '../../../vq_common';

interface Reported {
  code?: string;
  channel?: string;
  serial?: number;
}

export const serialOf = ({ serial }: Reported) => String(serial ?? '');
const unitOf = ({ channel, code }: Reported) => `${channel ?? ''}&${code ?? ''}`;

export const report = (id: number, ...texts: string[]) => vq_common.mpsdk.reportEvent(id, ...texts);

/** The usual report about an ad: for what it was shown, and which one. */
export const reportAd = (id: number, request: Reported) => report(id, serialOf(request), unitOf(request));

export const reportUnit = (id: number, request: Reported) => report(id, unitOf(request), serialOf(request));
