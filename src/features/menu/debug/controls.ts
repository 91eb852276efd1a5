import type { ConcreteComponentClass, NodeSpec } from '#engine';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { group } from '#src/ui/kit/basic';
import { plainButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { editField } from '#src/ui/kit/fields';

/** A button of a debug panel, by its method, and the field that it reads. */
export type Control = readonly [method: string, caption: string, placeholder?: string];

const STEP = 52;

/** Lays out controls one below the other, in columns of `rows`. */
export const controls = (
  Panel: ConcreteComponentClass<BaseClass>,
  list: readonly Control[],
  rows: number,
  width: number,
): NodeSpec[] =>
  list.map(([method, caption, placeholder], i) =>
    group(
      `row${i}`,
      { at: [(Math.floor(i / rows) - (Math.ceil(list.length / rows) - 1) / 2) * width, 236 - (i % rows) * STEP] },
      [
        calling(
          plainButton(`_${method}`, caption, { size: [180, 44], font: 17, at: [100 - width / 2, 0] }),
          Panel,
          method,
        ),
        ...(placeholder === undefined
          ? []
          : [editField(`_${method}Text`, { placeholder, size: [width - 220, 42], font: 17, at: [96, 0] })]),
      ],
    ),
  );
