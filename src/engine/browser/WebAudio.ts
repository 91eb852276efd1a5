import { warnOnce } from '../core/errors';
import { type AudioOut, services } from '../core/services';

/** Lowers the volume while many loud sounds overlap; they would crackle otherwise. */
const LIMITER: DynamicsCompressorOptions = { threshold: -3, knee: 0, ratio: 20, attack: 0.001, release: 0.1 };
/** Seconds. An effect that is played again sooner than this is skipped: it would only sound louder, not twice. */
const AT_ONCE = 0.03;
/** Seconds. An effect that takes longer to load is dropped, as its moment is long over. */
const TOO_LATE = 1;
/** Seconds over which music fades in and out; cut off in the middle of a note, it would click. */
const FADE = 0.25;
/** Seconds. Music that is played again sooner than this goes on where it stopped. */
const SOON = 120;

/** The audio context, with one volume control for music and one for effects. */
interface Output {
  context: AudioContext;
  music: GainNode;
  effects: GainNode;
}

interface Track {
  source: AudioBufferSourceNode;
  fader: GainNode;
  /** Time of the audio context when the track began, or would have begun if it was started in its middle. */
  began: number;
}

const warnSilent = (error: unknown): void => warnOnce(`The browser stays silent: ${error}`);

/** One music track and any number of effects. Browsers stay silent until the first gesture. */
export class WebAudio implements AudioOut {
  private _made: Output | null = null;
  private readonly _volumes = { music: 1, effects: 1 };
  private readonly _sounds = new Map<string, Promise<AudioBuffer | null>>();
  /**
   * Music files by URL, not decoded and so still small. They are kept since music changes with the screens, and another
   * download would wait until the network is quiet.
   */
  private readonly _tracks = new Map<string, Promise<ArrayBuffer>>();
  private readonly _effects = new Set<AudioBufferSourceNode>();
  /** When each effect was last heard. */
  private readonly _heard = new Map<string, number>();
  private _music: Track | null = null;
  /** Music that was stopped or replaced: when, and how many seconds it had played. */
  private readonly _left = new Map<string, { at: number; place: number }>();
  /** Number of the last request for music; earlier ones that finish loading later are dropped. */
  private _request = 0;
  private _musicUrl = '';
  /** How often all effects were stopped. Effects that were still loading then are dropped. */
  private _stops = 0;
  private _isPaused = false;

  constructor() {
    // Listens to every gesture, not only the first: after a phone call, the sound only comes back with the next one.
    const wake = (): void => {
      if (this._context.state !== 'running') this._follow();
    };
    // For Firefox a finger's tap only counts with the last of its events.
    for (const name of ['pointerdown', 'pointerup', 'touchend', 'keydown']) addEventListener(name, wake, true);
    services.screen.on('hidden', this._follow, this);
    services.screen.on('shown', this._follow, this);
  }

  /** Made when it is first wanted: browsers take a while to find the loudspeaker, and the lobby mustn't wait for that. */
  private get _output(): Output {
    if (this._made) return this._made;
    const context = new AudioContext();
    const limiter = new DynamicsCompressorNode(context, LIMITER);
    limiter.connect(context.destination);
    this._made = { context, music: gain(context, limiter), effects: gain(context, limiter) };
    this.setMusicVolume(this._volumes.music);
    this.setEffectVolume(this._volumes.effects);
    if (this._isSilent) this._follow();
    return this._made;
  }

  private get _context(): AudioContext {
    return this._output.context;
  }

  playMusic(url: string, loop: boolean): void {
    this.stopMusic();
    const request = this._request;
    const left = this._left.get(url);
    // Forgets the previous track's decoded sound, which takes many megabytes.
    if (url !== this._musicUrl) this._sounds.delete(this._musicUrl);
    this._musicUrl = url;
    this._load(url, true).then((sound) => {
      if (!sound || request !== this._request) return;
      const { currentTime } = this._context;
      const place = left && currentTime - left.at < SOON ? left.place % sound.duration : 0;
      const fader = gain(this._context, this._output.music);
      // Setting `gain.value` instead would take effect later if the clock has moved on, and keep the music silent.
      fader.gain.setValueAtTime(place > 0 ? 0 : 1, currentTime);
      fader.gain.setTargetAtTime(1, currentTime, FADE / 5);
      const source = this._play(sound, fader, loop, place);
      source.onended = () => fader.disconnect();
      this._music = { source, fader, began: currentTime - place };
    });
  }

  stopMusic(): void {
    this._request++;
    if (!this._music) return;
    const { source, fader, began } = this._music;
    const { currentTime } = this._context;
    fader.gain.setTargetAtTime(0, currentTime, FADE / 5);
    source.stop(currentTime + FADE);
    this._left.set(this._musicUrl, { at: currentTime, place: currentTime - began });
    this._music = null;
  }

  rewindMusic(): void {
    this._left.clear();
  }

  playEffect(url: string, volume: number): void {
    // Before the first gesture effects would pile up and sound all at once.
    if (this._made?.context.state !== 'running') return;
    const asked = this._context.currentTime;
    const stops = this._stops;
    this._load(url).then((sound) => {
      if (!sound || stops !== this._stops || this._context.state !== 'running') return;
      const now = this._context.currentTime;
      if (now - asked > TOO_LATE || now - (this._heard.get(url) ?? -1) < AT_ONCE) return;
      this._heard.set(url, now);
      const loudness = gain(this._context, this._output.effects);
      loudness.gain.value = volume;
      const source = this._play(sound, loudness, false);
      this._effects.add(source);
      source.onended = () => {
        this._effects.delete(source);
        loudness.disconnect();
      };
    });
  }

  async bringEffect(url: string): Promise<void> {
    await this._load(url);
  }

  stopEffects(): void {
    this._stops++;
    this._heard.clear();
    for (const source of this._effects) source.stop();
  }

  setMusicVolume(volume: number): void {
    this._volumes.music = volume;
    if (this._made) this._made.music.gain.value = volume;
  }

  setEffectVolume(volume: number): void {
    this._volumes.effects = volume;
    if (this._made) this._made.effects.gain.value = volume;
  }

  pauseAll(): void {
    this._isPaused = true;
    this._follow();
  }

  resumeAll(): void {
    this._isPaused = false;
    this._follow();
  }

  private get _isSilent(): boolean {
    return this._isPaused || services.screen.isHidden;
  }

  private _follow(): void {
    const context = this._made?.context;
    (this._isSilent ? context?.suspend() : context?.resume())?.catch(warnSilent);
  }

  private _play(sound: AudioBuffer, target: AudioNode, loop: boolean, place = 0): AudioBufferSourceNode {
    const source = this._context.createBufferSource();
    source.buffer = sound;
    source.loop = loop;
    source.connect(target);
    source.start(0, place);
    return source;
  }

  /** Loads and decodes a sound. Null when that fails: the sound stays silent. */
  private _load(url: string, isMusic = false): Promise<AudioBuffer | null> {
    const known = this._sounds.get(url);
    if (known) return known;
    const loading: Promise<AudioBuffer | null> = (isMusic ? this._fetchTrack(url) : services.fetchData(url))
      // Other music may have replaced it while it was loading.
      .then((data) => (this._sounds.get(url) === loading ? this._context.decodeAudioData(data) : null))
      .catch((error) => {
        warnOnce(`No sound from ${url}: ${error}`);
        this._sounds.delete(url);
        this._tracks.delete(url);
        return null;
      });
    this._sounds.set(url, loading);
    return loading;
  }

  /** Returns a copy, as decoding empties the buffer. */
  private async _fetchTrack(url: string): Promise<ArrayBuffer> {
    const coming = this._tracks.get(url) ?? services.fetchData(url, true);
    this._tracks.set(url, coming);
    return (await coming).slice(0);
  }
}

function gain(context: AudioContext, target: AudioNode): GainNode {
  const node = context.createGain();
  node.connect(target);
  return node;
}
