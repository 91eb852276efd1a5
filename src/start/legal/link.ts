import { Button, type NodeSpec, use } from '#engine';
import { group, type Place, text } from '#src/ui/kit/basic';
import { color, textSize } from '#src/ui/kit/look';

/** A text that can be tapped; `onPicture` makes it readable on pictures. */
export const link = (name: string, caption: string, place: Place, onPicture = false): NodeSpec =>
  group(name, { size: [[...caption].length * textSize.small, 40], ...place, extra: [use(Button)] }, [
    text('label', caption, {
      font: textSize.small,
      color: onPicture ? 0xffe27a : color.blue,
      outlined: onPicture,
    }),
  ]);
