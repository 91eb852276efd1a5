import { Component } from '#engine';

/** The base of the cells of a `BaseScrollView`. */
export class BaseCell<Item = unknown> extends Component {
  static override readonly className: string = 'BaseCell';

  /** Shows the item at `index`. */
  updateView(_index: number, _data: Item): void {}
}
