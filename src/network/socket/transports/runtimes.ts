import { host } from '#src/platform/host';
import { TaskSock } from './TaskSock';

export class WeChatSock extends TaskSock {
  protected readonly name = 'WeChatSock';

  protected get runtime() {
    return host.wx;
  }
}

export class TTSock extends TaskSock {
  protected readonly name = 'TTSock';

  protected get runtime() {
    return host.tt;
  }
}

export class QQSock extends TaskSock {
  protected readonly name = 'QQSock';

  protected get runtime() {
    return host.qq;
  }
}
