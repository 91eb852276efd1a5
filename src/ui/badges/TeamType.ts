import { Component, type Node } from '#engine';
import { TEAMTYPE, TeamName } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { setText } from '../kit/fill';

/** A style of play, to be chosen or only to be seen. */
export class TeamType extends Component {
  static override readonly className: string = 'TeamType';
  static override readonly settings: readonly string[] = ['icon', 'label', 'chooseNode', 'needChooseEvent'];

  icon!: Node;
  label!: Node;
  /** Lies around the one that is chosen. */
  chooseNode!: Node;
  /** A tap chooses it. */
  needChooseEvent = true;
  defalutType = TEAMTYPE.ALL;
  defalutChoose = false;

  override onLoad(): void {
    if (this.needChooseEvent) this.node.on('touchEnd', this.choose, this);
  }

  init(type: TEAMTYPE, isChosen: boolean): void {
    if (type > TEAMTYPE.NONE) {
      loadIconSprite(this.icon, `resComm/textures/genre/${type}`);
      setText(this.label, TeamName[type] ?? '全部');
    }
    this.chooseNode.active = isChosen;
    this.defalutType = type;
  }

  getType(): TEAMTYPE {
    return this.defalutType;
  }

  choose(): void {
    if (this.defalutChoose) return;
    this.defalutChoose = true;
    this.chooseNode.active = true;
    gg.eventManager.emit('TeamItemTouch', this);
  }

  /** Another one was chosen. */
  muteChoose(): void {
    this.defalutChoose = false;
    this.chooseNode.active = false;
  }

  getISChoose(): boolean {
    return this.defalutChoose;
  }
}
