import { type NodeSpec, use } from '#engine';
import { awardItem } from '#src/ui/kit/awards';
import { box, text } from '#src/ui/kit/basic';
import { list } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { PVPMallCardPoolPreview } from './PVPMallCardPoolPreview';

const note = '赛季精灵只能在赛季宝箱中获得，不会出现在神树召唤和精灵圣殿。';

export const poolPreview = (title: string): NodeSpec =>
  popup(title, { size: [860, 600], panel: use(PVPMallCardPoolPreview) }, [
    box('field', boxes.field, { size: [800, 452], at: [0, 20] }),
    list('_scrollView', { row: awardItem('row'), size: [780, 436], columns: 5, gap: [24, 12], at: [0, 20] }),
    text('note', note, { font: textSize.tiny, color: color.softInk, at: [0, -250], box: 780 }),
  ]);
