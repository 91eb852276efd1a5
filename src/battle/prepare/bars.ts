import type { BuffCardData } from '#src/battle/cards/BuffCard';
import { topic } from './topic';

/** What holds for the whole run: blessings, and the bonds of the schools. */
export const bars = topic({
  _initBuffCardView(): void {},
  _updateBuffCardView(_card: BuffCardData, _isNew: boolean): void {},
  _hideBuffInfo(): void {},
  _updateTrammels(_isForced = false): void {},
  _hideTrammelsInfo(): void {},
});
