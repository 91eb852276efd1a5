import { Component, tween } from '#engine';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { setText } from '#src/ui/kit/fill';
import { tellLives } from './lives';

interface Shown {
  name?: string | null;
  avatar?: string | null;
  headBox?: number | null;
  lives: number;
  isReady: boolean;
}

/** Seconds for which the sign of a player who has given up is seen, and in which it falls. */
const SIGN = 1.2;
const FALL = 0.25;

/** Shows one of the two players who prepare. */
export class DuelHead extends Component {
  static override readonly className: string = 'DuelHead';

  show({ avatar, headBox, isReady, lives, name }: Shown): void {
    const { node } = this;
    setText(node.need('name'), name || '匿名玩家');
    tellLives(node.need('lives'), lives);
    node.need('ready').active = isReady;
    void node.need('head').needComponent(HeadIcon).setData(avatar, headBox);
  }

  /** A sign falls on the player's picture: they have given up. Returns for how many seconds it is to be seen. */
  giveUp(): number {
    const sign = this.node.need('gaveUp');
    sign.active = true;
    sign.scale = 3;
    sign.opacity = 0;
    tween(sign).to(FALL, { scale: 1, opacity: 255 }, 'sineIn').start();
    return SIGN;
  }
}
