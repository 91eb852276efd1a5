import { EAwardType } from '#src/enums/EAwardType';
import { RandDomBoxId } from '#src/tables/rows/rarities';
import type { DrawCardRow } from '#src/tables/server/index';

const { BOX1, BOX2, BOX3, BOX4 } = EAwardType;
const boxes = [BOX1, BOX2, BOX3, BOX4, ...Object.values(RandDomBoxId).filter((id) => typeof id === 'number')];

/** A box is opened by a draw from the pool with its own number. */
export const drawCardConfig: readonly DrawCardRow[] = [
  { id: 1, name: '钻石召唤', cost: [EAwardType.JEWEL, 100] },
  { id: 2, name: '种子召唤', cost: [EAwardType.GOLDSEE, 10] },
  ...boxes.map((id): DrawCardRow => ({ id, name: '开启惊喜', cost: [id, 1] })),
];
