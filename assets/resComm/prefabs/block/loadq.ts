import { box, text } from '#src/ui/kit/basic';
import { boxes, textSize } from '#src/ui/kit/look';
import { spinner } from '#src/ui/kit/spinner';

export default box('loadq', boxes.toast, { size: [440, 200] }, [
  spinner({ at: [0, 26] }),
  text('c', '', { font: textSize.small, outlined: true, at: [0, -66], box: [410, 34] }),
]);
