/** What a frame of the shooter costs at its busiest: sixty zombies, thirty seeds, and a whirlwind that hits them all. */
import { director, instantiate, makeScene, seededRandom } from '#engine';
import { Field, type FieldNews } from '#src/features/minigames/shooter/Field';
import { FieldView } from '#src/features/minigames/shooter/FieldView';
import shooter from '#src/features/minigames/shooter/Mowing.prefab';
import { MowingBullet } from '#src/features/minigames/shooter/MowingBullet';
import { MowingZombie } from '#src/features/minigames/shooter/MowingZombie';
import { openScreen } from './screen';
import { timed } from './timed';

const [ZOMBIES, SEEDS, SECONDS] = [60, 30, 4];

async function openField(): Promise<() => void> {
  await openScreen();
  const node = makeScene().addChild(instantiate(shooter).descendant('_field')!);
  const view = node.needComponent(FieldView);
  const random = seededRandom(1);
  const field = new Field(random);
  view.begin(field);
  const crowd: FieldNews[] = [];
  for (let i = 0; i < ZOMBIES; i++) {
    const zombie = new MowingZombie();
    zombie.init(field.player, random);
    // All stay alive in the whirlwind's row.
    Object.assign(zombie, { hp: 1e9, middle: i * 18 - 300, y: random() * 150 - 100 });
    field.zombies.push(zombie);
    crowd.push({ kind: 'spawn', zombie });
  }
  for (let i = 0; i < SEEDS; i++) field.bullets.push(new MowingBullet());
  view.follow(crowd);
  // Waits until the pictures are there.
  for (let wait = 0; wait < 100; wait++) {
    await new Promise((done) => setTimeout(done, 10));
    director.step(1 / 60);
  }
  let frame = 0;
  return () => {
    field.player.hp = 100;
    const idle = field.bullets.find(({ isFlying }) => !isFlying);
    idle?.setData(field.zombies[frame++ % ZOMBIES]!, field.player);
    if (!field.whirlwinds[0]?.isFlying) {
      field.state = 'choosing';
      field.choose('whirlwind');
    }
    view.follow(field.advance(1 / 60));
    director.step(1 / 60);
  };
}

window.measure = async () => timed(SECONDS * 60, await openField());
