import { Component, type Node } from '#engine';
import { TEAMTYPE, TeamName } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { setText } from '../kit/fill';

/** Shows a style of play. With `needChooseEvent` a tap chooses it. */
export class TeamType extends Component {
  static override readonly className: string = 'TeamType';
  static override readonly settings: readonly string[] = ['icon', 'label', 'chooseNode', 'needChooseEvent'];

  icon!: Node;
  label!: Node;
  /** Marks the style while it is chosen. */
  chooseNode!: Node;
  /** Whether a tap chooses the style. */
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

  /** Takes the choice back, when another style is chosen. */
  muteChoose(): void {
    this.defalutChoose = false;
    this.chooseNode.active = false;
  }

  getISChoose(): boolean {
    return this.defalutChoose;
  }
}
