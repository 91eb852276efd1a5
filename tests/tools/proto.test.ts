import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import protobuf from 'protobufjs';
import { expect, test } from 'vitest';
import * as messages from '#src/network/proto/messages';
import { FOLDER, generate, SCHEMA } from '#tools/proto/generate';

test('the socket messages belong to their schema; else run `npm run proto`', () => {
  for (const [name, text] of Object.entries(generate())) {
    expect(readFileSync(join(FOLDER, name), 'utf8') === text, name).toBe(true);
  }
});

/** Whatever a field may hold, one after the other. */
const SAMPLES: Readonly<Record<string, readonly unknown[]>> = {
  int32: [0, 1, 127, 128, 300, 2 ** 31 - 1, -1, -(2 ** 31)],
  int64: [0, 2 ** 28, 2 ** 32 - 1, 2 ** 32, Date.UTC(2026, 4, 20), Number.MAX_SAFE_INTEGER, -1, -(2 ** 40)],
  string: ['', 'a', '豆豆🌱', 'x'.repeat(200)],
  bool: [true, false],
  bytes: [new Uint8Array([0, 255, 10]), new Uint8Array()],
};

function sample(type: protobuf.Type, turn: number): Record<string, unknown> {
  const fill = (field: protobuf.Field, at: number): unknown => {
    const values = SAMPLES[field.type];
    return values ? values[at % values.length] : sample(field.resolve().resolvedType as protobuf.Type, at);
  };
  const entries = type.fieldsArray.map((field) => {
    const list = Array.from({ length: turn % 4 }, (_, at) => fill(field, turn + at));
    return [field.name, field.repeated ? list : fill(field, turn)];
  });
  return Object.fromEntries(entries);
}

test('every message is written and read as other programs do it', () => {
  const { root } = protobuf.parse(SCHEMA, { keepCase: true });
  for (const [name, message] of Object.entries(messages)) {
    const type = root.lookupType(name);
    for (let turn = 0; turn < 8; turn++) {
      const values = sample(type, turn);
      const theirs = new Uint8Array(type.encode(values).finish());
      expect(message.encode(values).finish(), name).toEqual(theirs);
      expect({ ...message.decode(theirs) }, name).toEqual(values);
    }
  }
});

test('fields that a newer program adds to a message are skipped', () => {
  const added = [0x50, 1, 0x59, 1, 2, 3, 4, 5, 6, 7, 8, 0x62, 2, 9, 9, 0x6d, 1, 2, 3, 4];
  const { userId } = messages.LoginResult.decode(new Uint8Array([...added, 0x0a, 1, 0x37]));
  expect(userId).toBe('7');
});

test('a message that is cut off is refused, also inside another one', () => {
  const whole = messages.Login.encode({ player: { gameId: 7, openId: 'somebody', serverId: 201 } }).finish();
  for (let length = 1; length < whole.length; length++)
    expect(() => messages.Login.decode(whole.slice(0, length)), `${length} bytes`).toThrow();
  expect(() => messages.Login.decode(new Uint8Array([0x0a, 0xff, 0xff, 0xff, 0xff, 0x7f]))).toThrow();
});
