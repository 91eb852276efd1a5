import { Layout, type Node, type NodeSpec, RichText, use } from '#engine';
import { richStrCfgToColor, talentInColors } from '#src/framework/text/markers';
import { talentText } from '#src/framework/text/talentText';
import type { TalentRow } from '#src/tables/rows/index';
import { box, type Place, richText, text } from '#src/ui/kit/basic';
import { setText } from '#src/ui/kit/fill';
import { boxes } from '#src/ui/kit/look';
import { talentRow } from './TalentMgr';

const WIDTH = 260;

/** Tells what a talent does: `writeTalent` fills it. It grows downwards. */
export const talentInfo = (name: string, { extra = [], ...place }: Place = {}): NodeSpec =>
  box(
    name,
    { ...boxes.window, radius: 18, inner: undefined },
    {
      size: [WIDTH, 0],
      anchor: [0.5, 1],
      active: false,
      ...place,
      extra: [use(Layout, { kind: 'column', fit: true, spacingY: 6, padding: { top: 12, bottom: 14 } }), ...extra],
    },
    [
      text('name', '', { font: 23, box: [WIDTH - 26, 30] }),
      richText('content', '', { font: 19, width: WIDTH - 32, lineHeight: 26, at: [16 - WIDTH / 2, 0] }),
    ],
  );

/** Returns a talent's description: whether it is active or passive, and what it does. */
export const describeTalent = (row: TalentRow, size: number): string =>
  talentInColors(row.isactive, talentText(row), size);

export function writeTalent(info: Node, id: number): void {
  const row = talentRow(id);
  setText(info.need('name'), row?.name ?? '');
  const words = row && richStrCfgToColor(talentText(row), '#', '#DE6D28', '#212121');
  info.need('content').needComponent(RichText).text = words ?? '';
  info.needComponent(Layout).updateNow();
}
