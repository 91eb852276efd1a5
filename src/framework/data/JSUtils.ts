import { JSON_TYPE, queryText, send } from '#src/network/http/send';

type Fields = Readonly<Record<string, unknown>>;

const _getMethodByGet = (data: Fields | null | undefined): string => queryText(data ?? {});

export const JSUtils = {
  _getMethodByGet,

  /** Sends a request; then calls exactly one of the callbacks. The data isn't logged, as it may name the player. */
  sendMsg(
    url: string,
    data: Fields | null,
    method: 'GET' | 'POST' | null,
    contentType: string | null,
    onSuccess?: (text: string) => void,
    onFailure?: (error: unknown) => void,
  ): void {
    console.log('JSUtils sendMsg url ', url);
    const used = method ?? 'GET';
    const base = { method: used, contentType: contentType ?? JSON_TYPE, timeout: 3000 };
    const request =
      used === 'GET'
        ? { ...base, url: `${url}?${_getMethodByGet(data)}` }
        : { ...base, url, body: JSON.stringify(data) };
    send(request).then(
      (text) => onSuccess?.(text),
      (error) => {
        console.log('JSUtils::sendMsg->', String(error));
        onFailure?.(error);
      },
    );
  },

  /** Returns how many keys an object has; for a number, the number itself. */
  getObjectLength(value: object | number | string | null | undefined): number {
    if (value === null || value === undefined) return 0;
    return typeof value === 'object' ? Object.keys(value).length : Number(value);
  },

  cloneObj<T extends object>(value: T | null | undefined): T | null {
    return value ? { ...value } : null;
  },
};
