import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';

/** The client hears it as the status of its message. */
export class SocketRefusal extends Error {
  constructor(readonly code: ProtoErrorCode) {
    super(ProtoErrorCode[code]);
  }
}
