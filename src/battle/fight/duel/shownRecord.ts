import type { MatchFight } from '#src/network/messages/matches';
import type { ServerFight } from '../GameFighting_Server';

/** The record of a match of two as one of its seats sees it, at his own speed. */
export function shownRecord(record: MatchFight, isViewerLeft: boolean): ServerFight {
  const { leftHp, leftPriority, rightHp, rightPriority } = record;
  const seen = <T>(left: T, right: T): readonly [T, T] => (isViewerLeft ? [left, right] : [right, left]);
  return {
    ...{ record, isViewerLeft, until: null, lives: seen(leftHp, rightHp) },
    dice: leftPriority || rightPriority ? seen(leftPriority, rightPriority) : null,
  };
}
