import { expect, test } from 'vitest';
import { settled } from '#src/engine/headless/Headless';
import { network } from '#src/network/http/send';
import { TzHttp } from '#src/network/queue/TzzHttp';
import { headless } from '#tests/kit/headless';

test('requests leave in their order, 200 ms apart, and each is answered once', async () => {
  const { clock } = headless();
  const start = clock.now();
  const sent: [ms: number, url: string, body?: unknown][] = [];
  const bodies = ['one', '', 'three'];
  network.fetch = async (url, { body }) => {
    sent.push([clock.now() - start, url, body]);
    const text = bodies.shift()!;
    return { status: 200, text: async () => text };
  };
  const http = new TzHttp();
  const answers: string[] = [];
  const done = {
    callBack: (text: string) => void answers.push(text),
    errorCallBack: () => void answers.push('failed'),
  };
  const param = new Map<string, string | number>([
    ['a', 1],
    ['b', 'x&c=ü'],
  ]);
  http.tzHttpBase.ip = 'http://base/';
  http.reqTable('http://cdn/T.json', done.callBack);
  http.doReq({ url: 'get', selfUrl: false, reqType: 'get', param, ...done });
  http.doReq({ url: 'post', selfUrl: false, reqType: 'post', param, ...done });
  expect(http.reqNum).toBe(3);
  for (let i = 0; i < 6; i++) {
    clock.advance(100);
    await settled();
  }
  expect(sent).toEqual([
    [100, 'http://cdn/T.json?', undefined],
    [300, 'http://base/get?a=1&b=x%26c%3D%C3%BC&', undefined],
    [500, 'http://base/post', '{"a":1,"b":"x&c=ü"}'],
  ]);
  expect(answers).toEqual(['one', 'failed', 'three']);
  expect(http.reqNum).toBe(0);
});
