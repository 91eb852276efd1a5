import { Component, RichText } from '#engine';
import { richStrCfgToColor } from '../text/markers';
import { floatAway, rise } from './floatAway';

/** Design units by which the message is wider and higher than its text. */
const MARGIN = { width: 104, height: 26 };

/** A text message that floats away. */
export class Noticec extends Component {
  static override readonly className: string = 'Noticec';

  /** Shows a text, whose parts between pairs of "#" are highlighted. */
  initData(text: string, highlight = '#65EFFF', normal = '#FFFFFF'): void {
    const label = this.node.child('label')?.getComponent(RichText);
    if (label) {
      label.text = richStrCfgToColor(text, '#', highlight, normal);
      this.node.setSize(label.node.width + MARGIN.width, label.node.height + MARGIN.height);
    }
    for (const sibling of this.node.parent?.children ?? []) {
      if (sibling !== this.node) sibling.getComponent(Noticec)?._makeRoom(this.node.height);
    }
    floatAway(this.node);
  }

  /** Makes room for a newer tip of this height. This one has already risen by half of that. */
  private _makeRoom(height: number): void {
    rise(this.node, 0.15, height / 2);
  }
}
