import { Label, RichText, ref, use } from '#engine';
import { atEdge, box, richText } from '#src/ui/kit/basic';
import { scrollArea } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { CommonRuleTips } from './CommonRuleTips';

const panel = use(CommonRuleTips, { labTitle: ref('title', Label), labRichText: ref('rules', RichText) });

export default popup('活动规则', { size: [760, 520], panel }, [
  box('field', boxes.field, { size: [692, 410], extra: [atEdge({ top: 73, bottom: 37 })] }, [
    scrollArea('text', { size: [640, 378], extra: [atEdge({ top: 16, bottom: 16 })] }, [
      richText('rules', '', { font: 24, width: 630, lineHeight: 40, at: [-315, 0] }),
    ]),
  ]),
]);
