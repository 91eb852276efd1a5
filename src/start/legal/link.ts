import { Button, type NodeSpec, use } from '#engine';
import { group, type Place, text } from '#src/ui/kit/basic';
import { textSize } from '#src/ui/kit/look';

/** A text that can be tapped. */
export const link = (name: string, caption: string, place: Place): NodeSpec =>
  group(name, { size: [[...caption].length * textSize.small, 40], ...place, extra: [use(Button)] }, [
    text('label', caption, { font: textSize.small, color: 0xffe27a, outlined: true }),
  ]);
