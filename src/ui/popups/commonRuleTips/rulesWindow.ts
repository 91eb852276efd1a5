import { type ConcreteComponentClass, Label, type NodeSpec, RichText, ref, use } from '#engine';
import { atEdge, box, richText } from '#src/ui/kit/basic';
import { scrollArea } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { type PopupOptions, popup } from '#src/ui/kit/windows';
import type { CommonRuleTips } from './CommonRuleTips';

/** The window of `CommonRuleTips`. `below` stands under the rules, where it has a `room` of this height. */
export const rulesWindow = (
  Panel: ConcreteComponentClass<CommonRuleTips>,
  below: readonly NodeSpec[] = [],
  room = 0,
  close: PopupOptions['close'] = true,
): NodeSpec => {
  const panel = use(Panel, { labTitle: ref('title', Label), labRichText: ref('rules', RichText) });
  return popup('活动规则', { size: [760, 520 + room], panel, close }, [
    box('field', boxes.field, { size: [692, 410], extra: [atEdge({ top: 73, bottom: 37 + room })] }, [
      scrollArea('text', { size: [640, 378], extra: [atEdge({ top: 16, bottom: 16 })] }, [
        richText('rules', '', { font: 24, width: 630, lineHeight: 40, at: [-315, 0] }),
      ]),
    ]),
    ...below,
  ]);
};
