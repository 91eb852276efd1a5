import { Label, RichText, ref, use } from '#engine';
import { box, richText } from '#src/ui/kit/basic';
import { scrollArea } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { CommonRuleTips } from '#src/ui/popups/commonRuleTips/CommonRuleTips';

const panel = use(CommonRuleTips, { labTitle: ref('title', Label), labRichText: ref('rules', RichText) });

export default popup('活动规则', { size: [760, 520], panel }, [
  box('field', boxes.field, { size: [692, 410], at: [0, -18] }, [
    scrollArea('text', { size: [640, 378] }, [
      richText('rules', '', { font: 24, width: 630, lineHeight: 40, at: [-315, 0] }),
    ]),
  ]),
]);
