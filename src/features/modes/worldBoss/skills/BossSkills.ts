import { type ClickEvent, hits, RichText, type Touch, touches } from '#engine';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { Bossskill_Config } from '#src/tables/configs';
import type { WorldBossRow } from '#src/tables/rows/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import { getSkillDes } from './skillText';

const SKILLS = [1, 2, 3, 4] as const;

/** The skills of the world's boss; a tap tells what one does. */
export class BossSkills extends BaseClass {
  static override readonly className: string = 'BossSkills';

  private _boss: WorldBossRow | null = null;
  /** Called with the number of a tapped skill, from 1. */
  onTold: ((skill: number) => void) | null = null;

  override onLoad(): void {
    touches.on('touchStart', this._hide, this);
  }

  override onDestroy(): void {
    touches.offTarget(this);
  }

  init(boss: WorldBossRow): void {
    this._boss = boss;
    for (const skill of SKILLS) {
      const button = this.$(`_btSkill#${skill}`)!;
      button.active = skill <= boss.BossskillNum && boss[`SkillName${skill}`] !== '';
      if (button.active)
        loadIconSprite(button.need('icon'), `${BundleConfigs.resIconPic}/worldBoss_skill/${boss[`icon${skill}`]}`);
    }
  }

  _onBtSkill(_event: ClickEvent, name: string): void {
    const skill = Number(name) as (typeof SKILLS)[number];
    const row = Bossskill_Config.getDataByKey(this._boss?.cardid, 'bossid');
    if (!this._boss || !row) return;
    const told = this.$('_told')!;
    setText(told.need('name'), this._boss[`SkillName${skill}`]);
    told.need('text').needComponent(RichText).text = getSkillDes(row, skill - 1);
    told.active = true;
    this.onTold?.(skill);
  }

  /** A touch on the description itself leaves it open, as does one on a skill: a double tap tells the skill, too. */
  private _hide({ position, target }: Touch): void {
    const told = this.$('_told')!;
    if (!target?.isInside(this.node) && !hits(told, position)) told.active = false;
  }
}
