import { use } from '#engine';
import { Noticec } from '#src/framework/notice/Noticec';
import { atEdge, box, fill, group, icon, richText } from '#src/ui/kit/basic';
import { boxes, textSize } from '#src/ui/kit/look';

/** How far above the middle of the screen a notice appears, so that it doesn't cover a reward that was just bought. */
const START = 180;

export default group('notice', { size: [400, 64], at: [0, START], extra: [use(Noticec)] }, [
  box('back', boxes.toast, { size: [400, 64], extra: [fill] }),
  icon('icon', 'resComm/textures/notice/sprout', { size: [58, 58], extra: [atEdge({ left: -12 })] }),
  richText('label', '', { font: textSize.normal + 2, align: 'center', width: 760, at: [14, 0] }),
  icon('over', 'resComm/textures/notice/sparkles', { size: [38, 38], extra: [atEdge({ right: -8, top: -12 })] }),
]);
