import { Component, type Node } from '#engine';

export enum CommonStateEnum {
  sate0 = 0,
  sate1 = 1,
  sate2 = 2,
  sate3 = 3,
  sate4 = 4,
}

export interface CommonStateType {
  node: Node | null;
  /** The states in which the node shows. */
  state: readonly CommonStateEnum[] | null;
}

/** Shows the nodes that belong to a numbered state. */
export class CommonState extends Component {
  static override readonly className: string = 'CommonState';
  static override readonly settings: readonly string[] = ['nodes'];

  nodes: readonly CommonStateType[] = [];

  set state(value: CommonStateEnum) {
    for (const { node, state } of this.nodes) if (node && state) node.active = state.includes(Number(value));
  }
}
