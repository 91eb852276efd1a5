import { Component } from '../core/Component';

/** A finger beside a small node still means it, in a room of this width and height around its middle. */
export class FingerRoom extends Component {
  static override readonly className: string = 'FingerRoom';
  static override readonly settings: readonly string[] = ['side'];

  /** In the node's units. */
  side = 78;
}
