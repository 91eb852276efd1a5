import { Label, type Node, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { ChatType, MsgType } from '#src/network/messages/chat';
import type { ResMsg } from '#src/network/proto/messages';
import { ChatMgr } from '#src/start/chat/ChatMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { shortName } from '../shortName';
import { SayBar } from './SayBar';
import { WordBarrageMgr } from './WordBarrageMgr';

/** y of the lanes, from the top one down. */
const roadY = [141, 97, 53, 9, -35, -78, -124];
const SPEED = 100;
/** Random part of the distance between two shouts of a lane, in pixels: the least and the most. */
const GAPS = [100, 200] as const;
const BEHIND = 40;
const [OWN, OTHERS] = [0xffe632, 0xffffff];

const gap = (): number => GAPS[0] + Math.random() * (GAPS[1] - GAPS[0]);

/** Shouts fly over a watched match. Those that find no room wait. */
export class WordBarrage extends BaseClass {
  static override readonly className: string = 'WordBarrage';

  /** The watched match. */
  matchId = 0;
  private _lanes = new Map<Node, number>();

  override start(): void {
    super.start();
    this.$('_say', SayBar)!.say = (text) =>
      ChatMgr.inst.sendPeakBattleMsg(MsgType.text, ChatType.match, text, this.matchId);
    gg.eventManager.on('WordBarrageItemPush', this._hear, this);
    this._goOn();
  }
  private _hear(message: ResMsg): void {
    WordBarrageMgr.Inst.worldQueue.push(message);
    this._goOn();
  }

  private _goOn(): void {
    const { worldQueue } = WordBarrageMgr.Inst;
    for (const shout of this.$('_shouts')!.children) {
      if (worldQueue.length === 0) return;
      if (!this._lanes.has(shout)) this._fly(shout, worldQueue.shift()!);
    }
  }

  private _fly(shout: Node, { content, playerInfo }: ResMsg): void {
    const label = shout.needComponent(Label);
    label.text = `${shortName(playerInfo?.name)}:${content}`;
    label.color = playerInfo?.userId === gg.userMgr.userSocketId ? OWN : OTHERS;
    const lane = Math.round(Math.random() * (roadY.length - 1));
    const edge = this.$('_shouts')!.width / 2;
    let x = edge;
    const before = [...this._lanes].filter(([, other]) => other === lane);
    if (before.length === 0) x += gap();
    for (const [{ width, x: left }] of before) if (x <= left + width + BEHIND) x = left + width + BEHIND + gap();
    this._lanes.set(shout, lane);
    shout.active = true;
    shout.setPosition(x, roadY[lane]!);
    const end = -edge - shout.width;
    tween(shout)
      .to((x - end) / SPEED, { x: end })
      .call(() => {
        shout.active = false;
        this._lanes.delete(shout);
        this._goOn();
      })
      .ignoreSpeed()
      .start();
  }
}
