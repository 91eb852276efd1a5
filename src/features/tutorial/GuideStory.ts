import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import { Component, type Label, type Skeleton } from '#engine';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { timerShowStr } from '#src/framework/text/labels';
import { type GUIDESPEAKER, type Line, speakers } from './speakers';

const MIDDLE = 4;

/** Spirits who tell something, line by line. */
export class GuideStory extends Component {
  static override readonly className: string = 'GuideStory';
  static override readonly settings: readonly string[] = ['head', 'nameLabel', 'word'];

  head!: Skeleton;
  nameLabel!: Label;
  word!: Label;

  private _speaker: GUIDESPEAKER | null = null;

  /** Lets a spirit say a line; `done` runs when the whole line can be read. */
  say({ speaker, text }: Line, done: () => void): void {
    this.node.active = true;
    this.nameLabel.text = speakers[speaker].name;
    if (speaker !== this._speaker) void this._showHead(speaker);
    // Its first line stays in place while the others come.
    this.word.text = text;
    this.word.node.y = MIDDLE + this.word.node.height / 2;
    timerShowStr(this.word, text, done);
  }

  private async _showHead(speaker: GUIDESPEAKER): Promise<void> {
    this._speaker = speaker;
    const name = ActionPlant[speakers[speaker].plant] as PlantName;
    this.head.data = null;
    const skeleton = await loadBundleConfig(unitSkeleton(name), 'skeleton').catch(() => null);
    if (!this.isValid || this._speaker !== speaker || !skeleton) return;
    this.head.data = skeleton;
    this.head.play('idle', 0);
  }
}
