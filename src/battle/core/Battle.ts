import { join } from '#engine';
import { BuffCardMgr } from '#src/battle/cards/BuffCardMgr';
import { luncherRuneSkill } from '#src/battle/runes/launching';
import { luncherPlantTalentSkill } from '#src/battle/talents/launching';
import { ActionQueue } from './ActionQueue';
import { acting } from './acting';
import { type BattleOptions, BattleState, Phase } from './BattleState';
import { helping } from './helping';
import { making } from './making';
import { phases } from './phases';
import { places } from './places';
import { queries } from './queries';
import { serverSkill } from './record/serverSkill';
import { runes } from './runes';
import { SenceSkillMgr } from './SenceSkillMgr';
import { saving } from './saving';
import { playerMgr } from './side/playerMgr';
import type { World } from './World';

/** Two rows and all that happens between them, in the preparation as in the fight. It runs without a screen. */
export class Battle extends join(
  BattleState,
  phases,
  queries,
  places,
  acting,
  making,
  helping,
  runes,
  saving,
  serverSkill,
) {
  readonly events: SenceSkillMgr;
  readonly actions: ActionQueue;
  readonly buffCards: BuffCardMgr;
  /** The player's side and the opponent's. */
  readonly left: playerMgr;
  readonly right: playerMgr;

  constructor(world: World, options?: BattleOptions) {
    super(world, options);
    this.events = new SenceSkillMgr(this);
    this.actions = new ActionQueue(this.clock, () => this.events.onActionsOver());
    this.left = new playerMgr(this, true);
    this.right = new playerMgr(this, false);
    this.buffCards = new BuffCardMgr(this);
    const { handlers } = this.events;
    handlers.battleTalent = (event, isLeft) => this.side(isLeft).talent?.answer(event) ?? null;
    handlers.lastTalent = (event, isLeft) => this.side(isLeft).talent?.answerLast(event) ?? null;
    handlers.trammels = (event, isLeft) => this.side(isLeft).trammelsMgr.luncherTrammelsSkill(event);
    handlers.rune = (event, isLeft) => luncherRuneSkill(this, event, isLeft);
    handlers.towerHelpPlant = (event, isLeft) => (isLeft ? (this.helper?.answer(event) ?? null) : null);
    handlers.plantTalent = (event, isLeft) => luncherPlantTalentSkill(this, event, isLeft);
    // An idle clock means a hanging skill only in a fight: in a preparation a skill may wait for the player.
    this.clock.onIdle = () =>
      this.phase === Phase.fight && (this.actions.letGo() || this.events.letGo() || !!this.playback?.letGo());
  }
}
