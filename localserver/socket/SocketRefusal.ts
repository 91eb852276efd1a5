import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';

/** The client hears it as the status of its message. */
export class SocketRefusal extends Error {
  constructor(readonly code: ProtoErrorCode) {
    super(ProtoErrorCode[code]);
  }
}

/** A message as the client sent it; one that can't be read is refused. */
export function read<T>(message: { decode(data: Uint8Array): T }, data: Uint8Array): T {
  try {
    return message.decode(data);
  } catch {
    throw new SocketRefusal(ProtoErrorCode.参数验错误);
  }
}
