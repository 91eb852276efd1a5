import { listen, unlisten } from '#src/platform/adapters/native/entries';
import { host } from '#src/platform/host';

/** Calls the app around the game, which answers once. */
export function callHost(command: string, answerTo?: string, answered?: (answer: string) => void): void {
  if (answerTo) {
    listen(answerTo, (answer) => {
      unlisten(answerTo);
      answered?.(answer);
    });
  }
  if (host.os === 'ios') host.bridge?.callStaticMethod('NativeBridge', command);
  else host.bridge?.callStaticMethod('core/JSBridge', command, '()V');
}
