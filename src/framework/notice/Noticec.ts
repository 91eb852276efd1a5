import { Component, RichText } from '#engine';
import { richStrCfgToColor } from '../text/markers';
import { floatAway } from './floatAway';

/** The floating text tip. */
export class Noticec extends Component {
  static override readonly className: string = 'Noticec';

  /** The parts between pairs of "#" are highlighted. */
  initData(text: string, highlight = '#65EFFF', normal = '#FFFFFF'): void {
    const label = this.node.descendant('label')?.getComponent(RichText);
    if (label) label.text = richStrCfgToColor(text, '#', highlight, normal);
    floatAway(this.node);
  }
}
