import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';

/** Thrown to refuse a message. The client gets `code` as the status of its message. */
export class SocketRefusal extends Error {
  constructor(readonly code: ProtoErrorCode) {
    super(ProtoErrorCode[code]);
  }
}

/** Refuses a message about something that isn't there. */
export function notThere(): never {
  throw new SocketRefusal(ProtoErrorCode.数据不存在);
}

/** Decodes a message of a client; refuses one that can't be read. */
export function read<T>(message: { decode(data: Uint8Array): T }, data: Uint8Array): T {
  try {
    return message.decode(data);
  } catch {
    throw new SocketRefusal(ProtoErrorCode.参数验错误);
  }
}
