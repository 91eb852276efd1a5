import { vq_common } from '../../vq_common';

/** Asks a service of the operator's, once: the call's own retry might pay twice. */
export const askOperator = (url: string, fields: object, method: 'GET' | 'POST'): Promise<string> =>
  new Promise((resolve, reject) =>
    vq_common.serverdata.sendServerData(url, fields, resolve, reject, method, false, true),
  );
