import { type AwardItem, EAwardType } from '#src/enums/EAwardType';
import { gg } from '#src/framework/gg';
import { playerKey } from '#src/framework/storage/playerKey';

/** Boxes of one kind. */
export interface Box {
  type: EAwardType;
  num: number;
}

const boxKinds: readonly EAwardType[] = [EAwardType.BOX1, EAwardType.BOX2, EAwardType.BOX3, EAwardType.BOX4];

const isBox = ({ type }: Pick<AwardItem, 'type'>): boolean => boxKinds.includes(type);

export const isSameBox = (a: Box, b: Box): boolean => a.type === b.type && a.num === b.num;

const key = (): string => playerKey('unopenedBoxes_');

/** Boxes that the player holds but that aren't open yet. They outlive the popup that was to open them, and the game. */
export function waitingBoxes(): Box[] {
  takeOverHeld();
  try {
    const stored: unknown = JSON.parse(gg.storage.getItem(key()) ?? '[]');
    return Array.isArray(stored) ? stored.filter(isStoredBox) : [];
  } catch {
    return [];
  }
}

/** Once after the login, takes over the server's list: the answer that brought some boxes may never have arrived. */
function takeOverHeld(): void {
  const record = gg.userMgr.getServerData();
  const { unopenedBoxes: held } = record;
  if (!held) return;
  record.unopenedBoxes = undefined;
  const boxes = Object.entries(held).map(([type, num]) => ({ type: Number(type), num: Number(num) }));
  store(boxes.filter(isStoredBox));
}

export function keepBoxes(items: readonly AwardItem[]): void {
  const boxes = items.filter((item) => isBox(item) && item.num > 0).map(({ type, num }) => ({ type, num }));
  if (boxes.length > 0) store([...waitingBoxes(), ...boxes]);
}

/** Removes opened boxes from the store; `left` of them stay. */
export function dropBox(box: Box, left = 0): void {
  const boxes = waitingBoxes();
  const index = boxes.findIndex((other) => isSameBox(other, box));
  if (index >= 0) boxes.splice(index, 1, ...(left > 0 ? [{ ...box, num: left }] : []));
  store(boxes);
}

function store(boxes: readonly Box[]): void {
  if (boxes.length > 0) gg.storage.setItem(key(), JSON.stringify(boxes));
  else gg.storage.removeItem(key());
}

function isStoredBox(value: unknown): value is Box {
  const { type, num } = (value ?? {}) as Partial<Box>;
  return type !== undefined && isBox({ type }) && Number.isSafeInteger(num) && num! > 0;
}
