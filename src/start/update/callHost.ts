import { host } from '#src/platform/host';

/** Calls the app around the game. It answers by calling the global function `answerTo`, once. */
export function callHost(command: string, answerTo?: string, answered?: (answer: string) => void): void {
  const globals = globalThis as Record<string, unknown>;
  if (answerTo) {
    globals[answerTo] = (answer: unknown) => {
      delete globals[answerTo];
      answered?.(String(answer));
    };
  }
  if (host.os === 'ios') host.bridge?.callStaticMethod('NativeBridge', command);
  else host.bridge?.callStaticMethod('core/JSBridge', command, '()V');
}
