const TIMEOUT_MS = 3000;

type Fields = Readonly<Record<string, unknown>>;

function _getMethodByGet(data: Fields | null | undefined): string {
  return Object.entries(data ?? {})
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
    .join('&');
}

async function request(url: string, data: Fields | null, method: 'GET' | 'POST', contentType: string): Promise<string> {
  const isGet = method === 'GET';
  const reply = await fetch(isGet ? `${url}?${_getMethodByGet(data)}` : url, {
    method,
    headers: { 'Content-Type': contentType },
    body: isGet ? undefined : JSON.stringify(data),
    signal: AbortSignal.timeout(TIMEOUT_MS),
  });
  const text = await reply.text();
  if (reply.status >= 400 || !text) throw new Error(`status ${reply.status}, ${text.length} characters`);
  return text;
}

export const JSUtils = {
  _getMethodByGet,

  /** One request: exactly one of the callbacks is called, once. The data isn't logged, as it may name the player. */
  sendMsg(
    url: string,
    data: Fields | null,
    method: 'GET' | 'POST' | null,
    contentType: string | null,
    onSuccess?: (text: string) => void,
    onFailure?: (error: unknown) => void,
  ): void {
    console.log('JSUtils sendMsg url ', url);
    request(url, data, method ?? 'GET', contentType ?? 'application/json;charset=UTF-8').then(
      (text) => onSuccess?.(text),
      (error) => {
        console.log('JSUtils::sendMsg->', String(error));
        onFailure?.(error);
      },
    );
  },

  /** A number counts as itself. */
  getObjectLength(value: object | number | string | null | undefined): number {
    if (value === null || value === undefined) return 0;
    return typeof value === 'object' ? Object.keys(value).length : Number(value);
  },

  cloneObj<T extends object>(value: T | null | undefined): T | null {
    return value ? { ...value } : null;
  },
};
