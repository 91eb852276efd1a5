import { vq_common_def_config } from '#src/platform/names/vq_common_def_config';
import { deployment } from '#src/platform/records/deployment';
import { vq_common } from '#src/platform/vq_common';

const EVENT = 1;

/**
 * Tells the player outside the game when a mission is full, if the player agrees. The message is scheduled once the
 * layer is passed and the player has answered the request for permission.
 */
export class FullMessage {
  private _waitsFor = 2;

  /** `_when` returns the time at which the mission is full; 0 for never. */
  constructor(private readonly _when: () => number) {}

  ask(): void {
    const template = deployment.miniGames.missionMessageId;
    if (template) vq_common.platform.requestSubscribeMessage([template], undefined, undefined, () => this._next());
  }

  passed(): void {
    this._next();
  }

  private _next(): void {
    const timeToPush = --this._waitsFor === 0 ? this._when() : 0;
    if (!timeToPush || !deployment.messagePushUrl) return;
    const sent = (reply: unknown): void => console.log('subscribeMessage postDelayed success ', reply);
    const failed = (reply: unknown): void => console.log('subscribeMessage postDelayed error ', reply);
    const url = vq_common_def_config.URL_GET_SUBSCRIPTION;
    vq_common.serverdata.sendServerData(url, { eventId: EVENT, timeToPush }, sent, failed, 'GET', false, true);
  }
}
