import { Component } from '#engine';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { setText } from '#src/ui/kit/fill';

interface Shown {
  name?: string | null;
  avatar?: string | null;
  headBox?: number | null;
  lives: number;
  isReady: boolean;
}

/** Shows one of the two players who prepare. */
export class DuelHead extends Component {
  static override readonly className: string = 'DuelHead';

  show({ avatar, headBox, isReady, lives, name }: Shown): void {
    const { node } = this;
    setText(node.need('name'), name || '匿名玩家');
    setText(node.need('lives'), lives);
    node.need('ready').active = isReady;
    void node.need('head').needComponent(HeadIcon).setData(avatar, headBox);
  }
}
