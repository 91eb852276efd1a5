import { Component, RichText } from '#engine';
import { richStrCfgToColor } from '../text/markers';
import { floatAway, rise } from './floatAway';

/** How much higher than its text the tip is, and wider. */
const MARGIN = { width: 104, height: 26 };

/** The floating text tip. */
export class Noticec extends Component {
  static override readonly className: string = 'Noticec';

  /** The parts between pairs of "#" are highlighted. */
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

  /** For a newer tip, which comes when this one has risen by half of its height. */
  private _makeRoom(height: number): void {
    rise(this.node, 0.15, height / 2);
  }
}
