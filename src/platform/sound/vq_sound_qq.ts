import { host, type MiniGameRuntime } from '../host';
import { vq_sound_tt } from './vq_sound_tt';

/** The QQ runtime's contexts. Music that is asked for again starts from its beginning. */
export class vq_sound_qq extends vq_sound_tt {
  protected override get runtime(): MiniGameRuntime | undefined {
    return host.qq;
  }

  override Init(): void {
    super.Init('vq_sound_qq error ');
    this.runtime?.setInnerAudioOption?.({ mixWithOther: true, obeyMuteSwitch: true });
  }

  protected override keepsMusic(): boolean {
    return false;
  }
}
