import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import {
  Component,
  instantiate,
  type Node,
  ProgressBar,
  Skeleton,
  type SkeletonData,
  stopTweens,
  tween,
  use,
} from '#engine';
import { gg } from '#src/framework/gg';
import { loadDragonData } from '#src/framework/loading/skeletons';
import { group, icon } from '#src/ui/kit/basic';
import { progress } from '#src/ui/kit/meters';
import { FloatingWords } from '../FloatingWords';
import { Field, type FieldNews } from './Field';
import type { Missile } from './Missile';
import { MowingPlayer } from './MowingPlayer';
import { MowingSkill } from './MowingSkill';
import { MowingZombie } from './MowingZombie';

export const PLAYER = unitSkeleton('strawberry');
const ZOMBIES = (['zombie', 'zombie5', 'zombie3', 'zombie4'] as const).map(unitSkeleton);
/** Scale at which zombies are drawn. Their pictures are larger than the area in which they are hit. */
const ZOMBIE_SCALE = 0.82;
/** How far above and below the whirlwind's foot the grass is cut, and for how many seconds it stays short. */
const LANE = 62;
const GRASS_RESTS = 1;
/** Numbers that may begin in one frame. Those of a large hit follow one another. */
const NEW_NUMBERS = 5;

const seed = icon('bullet', 'mowing/textures/seed', { size: [96, 17], anchor: [0.87, 0.5] });
const whirlwind = icon('whirlwind', 'mowing/textures/whirlwind', { size: [230, 240] });
const zombieNode = group('zombie', {}, [group('living', { extra: [use(Skeleton)] })]);

/** Shows what happens in a `Field`, and changes nothing in it. */
export class FieldView extends Component {
  static override readonly className: string = 'FieldView';

  private _field: Field | null = null;
  private readonly _looks = new Map<string, SkeletonData>();
  private _walking = new Map<MowingZombie, Node>();
  private _idle: Node[] = [];
  private _flying = new Map<Missile, Node>();
  /** Damage that hasn't been shown as a number yet, by zombie. */
  private readonly _harm = new Map<MowingZombie, number>();
  private _words!: FloatingWords;
  private _player!: Node;

  override onLoad(): void {
    for (const path of [PLAYER, ...ZOMBIES])
      loadDragonData(path, (data) => {
        if (data) this._looks.set(path, data);
        if (data && this.isValid) this._dress();
      });
    this._words = new FloatingWords(this.node.need('_uiLayer'));
    this._player = this.node
      .need('_playerLayer')
      .addChild(
        instantiate(
          group('player', {}, [
            group('living', { extra: [use(Skeleton, { autoPlay: 'idle' })] }),
            progress('hp', { size: [128, 18], tone: 'green', dark: true, value: 1, at: [0, 172] }),
          ]),
        ),
      );
    const { x, y } = new MowingPlayer();
    this._player.setPosition(x, y);
  }

  /** Gives the player and the zombies their pictures, which may come while the game already runs. */
  private _dress(): void {
    const look = this._looks.get(PLAYER);
    if (look) living(this._player).data = look;
    for (const [zombie, node] of this._walking) living(node).data = this._looks.get(ZOMBIES[zombie.look]!) ?? null;
  }

  begin(field: Field): void {
    this._field = field;
    this.clear();
    this._player.active = true;
    living(this._player).play('idle', 0);
    this._showHp();
    this._rehearse();
  }

  /**
   * Whatever happens for the first time holds up a frame, so a whirlwind meets a zombie beyond the edge before the first
   * one comes.
   */
  private _rehearse(): void {
    const field = new Field(() => 0.5);
    const zombie = new MowingZombie();
    zombie.init(field.player, () => 0.5);
    field.zombies.push(zombie);
    field.state = 'choosing';
    field.choose('whirlwind');
    this._walk(zombie);
    this._walking.get(zombie)!.setPosition(-2000, 0);
    while (!zombie.isDie && field.whirlwinds[0]!.isFlying) {
      for (const one of field.advance(0.05)) if (one.kind === 'hit') this._strike(one.zombie);
    }
  }

  clear(): void {
    for (const layer of ['_zombieLayer', '_bulletLayer']) this.node.need(layer).destroyAllChildren();
    this._walking.clear();
    this._flying.clear();
    this._idle = [];
    this._harm.clear();
    this._words.clear();
    this._player.active = false;
  }

  /** Stops or resumes all animations: everybody stands still while an upgrade is chosen. */
  hold(isHeld: boolean): void {
    for (const node of [this._player, ...this._walking.values()]) living(node).speed = isHeld ? 0 : 1;
  }

  follow(news: readonly FieldNews[]): void {
    for (const one of news) {
      if (one.kind === 'spawn') this._walk(one.zombie);
      else if (one.kind === 'shot') this._recoil();
      else if (one.kind === 'bite') this._bite(one.zombie);
      else {
        this._harm.set(one.zombie, (this._harm.get(one.zombie) ?? 0) + one.by.damage);
        this._strike(one.zombie);
      }
    }
    this._tellHarm();
    this._move();
  }

  private _tellHarm(): void {
    // Once the game stands still no further frame follows, so all numbers that are left begin now.
    let room = this._field!.isRunning ? NEW_NUMBERS : Number.POSITIVE_INFINITY;
    for (const [zombie, damage] of this._harm) {
      if (room-- === 0) return;
      this._harm.delete(zombie);
      this._words.show(`-${damage}`, damage >= 100 ? 'strong' : 'plain', zombie.middle, zombie.y + zombie.height + 27);
    }
  }

  private _move(): void {
    const { bullets, whirlwinds } = this._field!;
    for (const [zombie, node] of this._walking) {
      node.setPosition(zombie.middle, zombie.y);
      node.zIndex = -Math.round(zombie.y / 10);
    }
    for (const bullet of bullets) {
      const node = this._fly(bullet);
      node.angle = bullet.angle;
    }
    for (const one of whirlwinds) {
      const node = this._fly(one);
      if (!one.isFlying) continue;
      node.scaleX = 1 + 0.08 * Math.sin(one.x / 40);
      node.angle = 3 * Math.sin(one.x / 65);
      this._mow(one);
    }
  }

  private _fly(missile: Missile): Node {
    let node = this._flying.get(missile);
    if (!node) {
      node = this.node.need('_bulletLayer').addChild(instantiate(missile instanceof MowingSkill ? whirlwind : seed));
      this._flying.set(missile, node);
    }
    // Transparent instead of inactive: an inactive node would have to be drawn again for the next shot.
    node.opacity = missile.isFlying ? 255 : 0;
    node.setPosition(missile.x, missile.y);
    return node;
  }

  private _walk(zombie: MowingZombie): void {
    const node = this._idle.pop() ?? this.node.need('_zombieLayer').addChild(instantiate(zombieNode));
    this._walking.set(zombie, node);
    node.opacity = 255;
    const skeleton = living(node);
    skeleton.node.setScale(-ZOMBIE_SCALE, ZOMBIE_SCALE);
    skeleton.node.setPosition(0, 0);
    skeleton.node.angle = 0;
    skeleton.node.opacity = 255;
    skeleton.additive = false;
    skeleton.speed = 1;
    skeleton.data = this._looks.get(ZOMBIES[zombie.look]!) ?? null;
    skeleton.play('move', 0);
  }

  private _recoil(): void {
    gg.audioMgr?.playEffect('fruit/throw');
    const skeleton = living(this._player);
    stopTweens(skeleton.node);
    skeleton.additive = false;
    skeleton.play('attack', 1, 1.6, () => skeleton.play('idle', 0));
    tween(skeleton.node).to(0.05, { x: -12 }).to(0.16, { x: 0 }, 'quadOut').start();
  }

  private _bite(zombie: MowingZombie): void {
    const { player } = this._field!;
    const node = this._walking.get(zombie);
    if (node) {
      const skeleton = living(node);
      skeleton.play('attack', 1, 1, () => skeleton.play('idle', 0));
    }
    this._flash(living(this._player));
    this._words.show(`-${zombie.attack}`, 'own', player.x, player.y + player.height + 27);
    this._showHp();
  }

  private _showHp(): void {
    const { player } = this._field!;
    this._player.need('hp').needComponent(ProgressBar).progress = player.hp / player.maxHp;
  }

  private _strike(zombie: MowingZombie): void {
    const node = this._walking.get(zombie);
    if (!node) return;
    const skeleton = living(node);
    stopTweens(skeleton.node);
    if (zombie.isDie) {
      this._walking.delete(zombie);
      node.opacity = 0;
      skeleton.stop();
      this._idle.push(node);
      return;
    }
    this._flash(skeleton);
    tween(skeleton.node).to(0.05, { x: 14, angle: -8 }).to(0.18, { x: 0, angle: 0 }, 'quadOut').start();
  }

  private _flash(skeleton: Skeleton): void {
    skeleton.additive = true;
    tween(skeleton)
      .delay(0.08)
      .call(() => {
        skeleton.additive = false;
      })
      .start();
  }

  /** Cuts the grass around the whirlwind. It grows again behind it. */
  private _mow({ x, y, height }: Missile): void {
    const ground = y - height / 2;
    for (const tuft of this.node.need('_grass').children) {
      if (tuft.scaleY < 1 || Math.abs(tuft.x - x) > 60 || Math.abs(tuft.y - ground) > LANE) continue;
      tuft.scaleY = 0.25;
      tween(tuft).delay(GRASS_RESTS).to(0.7, { scaleY: 1 }, 'backOut').start();
    }
  }
}

const living = (node: Node): Skeleton => node.need('living').needComponent(Skeleton);
