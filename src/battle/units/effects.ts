import type { FoodName } from '#src/battle/foods/Food';

/** What an effect shows around a unit, made of the `piece` and in the `tone` that its row names. */
export type EffectLook =
  /** Something good: pieces rise around the unit. `heal` has crosses among them. */
  | 'gain'
  | 'heal'
  /**
   * The unit is struck: a star, and pieces fly. `clash` is the blow of two units, `draw` the star between them if both
   * withstand it, and `boom` a blast.
   */
  | 'burst'
  | 'clash'
  | 'draw'
  | 'boom'
  | 'claw'
  | 'bite'
  /** Something comes from above or from the ground, or is all around the unit. */
  | 'rain'
  | 'fall'
  /** Comes flying over the upper edge of the screen, from behind the unit's row, and turns as it flies. */
  | 'hurl'
  | 'bolt'
  | 'roots'
  | 'flames'
  | 'ice'
  | 'tornado'
  | 'smoke'
  | 'wave'
  | 'web'
  | 'skull'
  | 'wilt'
  /** A shell comes, or breaks. */
  | 'shell'
  | 'shards'
  /** Shows the piece itself, large for a moment. */
  | 'show'
  /** The piece alone, as shots carry it; `spin` turns. */
  | 'toss'
  | 'spin'
  | 'crown'
  /** Repeats for as long as the effect is on the screen. */
  | 'aura';

/** Pictures that effects are made of; cans have their own. */
export type EffectPiece =
  | Extract<FoodName, `guantou_${string}`>
  | 'arrow'
  | 'bell'
  | 'berry'
  | 'blood'
  | 'bomb'
  | 'bubble'
  | 'can'
  | 'cherry'
  | 'clover'
  | 'coin'
  | 'crown'
  | 'cucumber'
  | 'dice'
  | 'dice1'
  | 'dice2'
  | 'dice3'
  | 'dice4'
  | 'dice5'
  | 'dice6'
  | 'drop'
  | 'dry'
  | 'enoki'
  | 'extinguisher'
  | 'feather'
  | 'flame'
  | 'grape'
  | 'hatPeel'
  | 'heart'
  | 'kernel'
  | 'knife'
  | 'lantern'
  | 'leaf'
  | 'lemon'
  | 'melon'
  | 'meteor'
  | 'mushroom'
  | 'needle'
  | 'note'
  | 'nut'
  | 'onion'
  | 'orange'
  | 'pea'
  | 'peel'
  | 'petal'
  | 'plus'
  | 'puff'
  | 'ring'
  | 'rose'
  | 'seed'
  | 'shard'
  | 'skull'
  | 'smoke'
  | 'snow'
  | 'spark'
  | 'spore'
  | 'star'
  | 'sun'
  | 'web'
  | 'wheel'
  | 'wisp';

/** The colour of light and sparks: that of a school where the effect belongs to one. */
export type EffectTone = 'gold' | 'fruit' | 'flower' | 'shell' | 'cai' | 'ghost' | 'red' | 'blue' | 'white';

/** How an effect flies as a shot, if not like most of them: in an arc, and turning on its way. */
export interface Flight {
  /** It flies almost straight at its target. */
  readonly isFlat?: boolean;
  /** It rushes on, much faster than others. */
  readonly rushes?: boolean;
  /** It turns on its way, which takes a moment, as all that doesn't rush. */
  readonly turns?: boolean;
  /** Multiplies the seconds of its flight: above 1 for slow shots. */
  readonly rate?: number;
}

export interface EffectRow extends Flight {
  /** Seconds that a battle waits for the effect. */
  readonly seconds: number;
  readonly look: EffectLook;
  readonly piece: EffectPiece;
  readonly tone: EffectTone;
  /** Seconds from the beginning of the effect until it strikes, and the number of its harm rises; 0 without it. */
  readonly strikesAt?: number;
}

const row = (
  seconds: number,
  look: EffectLook,
  piece: EffectPiece = 'spark',
  tone: EffectTone = 'gold',
  more: Flight & Pick<EffectRow, 'strikesAt'> = {},
): EffectRow => ({ seconds, look, piece, tone, ...more });

const effects = {
  // All units
  addedEff: row(0.5, 'gain', 'arrow', 'cai'),
  buffEff: row(0.6, 'gain'),
  conlliderEff: row(2, 'clash', 'leaf'),
  conlliderStarEff: row(0.3, 'draw'),
  convallariaEff: row(0.6, 'show', 'bell', 'ghost'),
  dieSmokeEff: row(1, 'smoke', 'puff', 'white'),
  eatFoodEff: row(0.7, 'gain', 'heart'),
  extinguisher: row(0.5, 'toss', 'extinguisher'),
  goldenbellcoverEff: row(0.5, 'show', 'bell'),
  goldenbellcoverPo: row(0.5, 'shards'),
  inhaleEff: row(0.6, 'toss', 'wisp', 'ghost'),
  jiban: row(0.5, 'gain', 'star'),
  lajBoomEff: row(1.5, 'skull', 'spore', 'ghost'),
  levelUpEff: row(0.5, 'burst', 'star'),
  ljtxEff: row(0.4, 'gain', 'spore', 'ghost'),
  longjuanfengEff: row(0.5, 'tornado', 'leaf', 'white', { isFlat: true, rushes: true }),
  newCardEff: row(0.5, 'burst', 'spark'),
  nomalDiaolingEff1: row(2, 'wilt', 'dry'),
  nomalDiaolingEff2: row(2, 'smoke', 'puff', 'shell'),
  outEff: row(0.5, 'burst', 'star'),
  relifeEff: row(0.5, 'heal', 'heart'),
  sdShotEff: row(0.4, 'bolt', 'spark', 'blue'),
  shandianEff: row(0.4, 'bolt', 'spark', 'blue', { isFlat: true }),
  shieldIn: row(0.5, 'shell', 'spark', 'shell'),
  shieldOut: row(0.5, 'shards', 'shard', 'shell'),
  startEff: row(2, 'gain', 'star'),
  suckBlood: row(1, 'heal', 'blood', 'red'),
  zhaoHuanSmokeEff: row(0.5, 'smoke', 'puff', 'white'),
  zzEff: row(0.58, 'claw', 'spark', 'gold', { strikesAt: 0.3 }),

  // What makes a unit stronger, in the colour of its school
  fruitGainEff: row(0.6, 'gain', 'star', 'fruit'),
  flowerGainEff: row(0.6, 'gain', 'petal', 'flower'),
  shellGainEff: row(0.6, 'gain', 'nut', 'shell'),
  caiGainEff: row(0.6, 'gain', 'leaf', 'cai'),
  ghostGainEff: row(0.6, 'gain', 'wisp', 'ghost'),

  // Cans on their way
  agaveGTEff: row(0.6, 'toss', 'guantou_agave'),
  baoJiGTEff: row(0.6, 'toss', 'guantou_baoji'),
  dasuanGTEff: row(0.6, 'toss', 'guantou_suan'),
  dragonGTEff: row(0.6, 'toss', 'guantou_dragon'),
  gtMachineEff: row(0.6, 'toss', 'guantou_lucky'),
  jcyjGTEff: row(0.6, 'toss', 'guantou_jcyj'),
  lhljGTEff: row(0.6, 'toss', 'guantou_lhlj'),
  lianziGTEff: row(0.6, 'toss', 'guantou_lianzi'),
  lvToSuperGTEff: row(0.6, 'toss', 'guantou_lvToSuperFood'),
  pirateGTEff: row(0.6, 'toss', 'guantou_pirate'),
  potatoGTEff: row(0.6, 'toss', 'guantou_tudou'),
  roseGTEff: row(0.6, 'toss', 'guantou_rose'),
  spiderGTEff: row(0.6, 'toss', 'guantou_spider'),
  spinachGTEff: row(0.6, 'toss', 'guantou_bocai'),
  sunGTEff: row(0.6, 'toss', 'guantou_sun'),
  tomatoGTEff: row(0.6, 'toss', 'guantou_tomato'),
  yangcongGTEff: row(0.6, 'toss', 'guantou_yangcong'),
  yghjGTEff: row(0.6, 'toss', 'guantou_yghj'),
  yhmsGTEff: row(0.6, 'toss', 'guantou_yhms'),

  // Single plants
  bahEff1: row(2, 'gain', 'rose', 'ghost'),
  bahEff2: row(2, 'smoke', 'smoke', 'ghost'),
  bambooEff: row(1, 'burst', 'leaf', 'cai'),
  bananaEff: row(1, 'spin', 'peel', 'gold', { isFlat: true }),
  baocaiEff1: row(0.6, 'toss', 'leaf', 'cai'),
  baocaiEff2: row(0.6, 'smoke', 'puff', 'cai'),
  beetEff: row(0.6, 'toss', 'can', 'cai'),
  bhEff: row(0.6, 'spin', 'petal', 'flower'),
  bhHitEff: row(1, 'burst', 'petal', 'flower'),
  blueberryEff: row(0.6, 'gain', 'berry', 'fruit'),
  bmgShotEff: row(0.5, 'spin', 'wheel', 'flower', { isFlat: true, turns: false }),
  boatfruitedEff: row(0.6, 'burst', 'seed', 'shell'),
  boatfruitedEff1: row(1, 'wave', 'note', 'shell'),
  boatfruitedEff2: row(0.5, 'toss', 'nut', 'shell'),
  broccoliEff: row(0.6, 'wave', 'leaf', 'cai'),
  broccoliEff1: row(0.6, 'gain', 'leaf', 'cai'),
  burnfruitsEff: row(1, 'flames', 'flame', 'red'),
  burnfruitsStrikeEff: row(1.83, 'flames', 'flame', 'red'),
  bwhEff: row(0.6, 'bite', 'blood', 'flower', { strikesAt: 0.5 }),
  cabbageEff: row(0.6, 'gain', 'leaf', 'cai'),
  copyEff: row(0.58, 'smoke', 'puff', 'white'),
  cornEff: row(1, 'boom', 'kernel'),
  crystalFlowerEff: row(0.6, 'gain', 'spark', 'blue'),
  dacongEff: row(1, 'gain', 'onion', 'cai'),
  dljEff: row(0.6, 'gain', 'wisp', 'ghost'),
  fireEff: row(1.58, 'flames', 'flame', 'red'),
  ganzheAddEff: row(1.5, 'gain', 'star', 'fruit'),
  ganzheEff: row(1.5, 'spin', 'leaf', 'fruit', { isFlat: true }),
  grapeEff: row(0.6, 'gain', 'grape', 'fruit'),
  heartEff: row(0.6, 'gain', 'heart', 'red'),
  gentlemanEff: row(0.6, 'show', 'hatPeel', 'gold', { isFlat: true }),
  guaziEff: row(0.6, 'gain', 'seed', 'shell'),
  heiwuchangEff: row(0.6, 'show', 'lantern', 'ghost'),
  heiwuchangEff2: row(0.6, 'fall', 'meteor', 'ghost'),
  hgEff: row(0.6, 'gain', 'cucumber', 'cai'),
  hxcEff: row(0.6, 'gain', 'petal', 'flower', { isFlat: true }),
  jqhEff: row(0.6, 'wave', 'spark', 'blue'),
  juziEff: row(0.6, 'gain', 'orange', 'fruit'),
  juiceEff: row(0.5, 'burst', 'melon', 'red', { strikesAt: 0.3 }),
  jzgEff: row(0.5, 'burst', 'enoki'),
  lbhAttEff: row(0.5, 'wave', 'note', 'flower', { isFlat: true }),
  ldEff: row(0.5, 'burst', 'melon', 'red'),
  lianhuaEff: row(1.25, 'rain', 'petal', 'flower'),
  longanEff: row(0.5, 'toss', 'seed', 'shell'),
  longanShotEff: row(0.5, 'toss', 'seed', 'shell', { isFlat: true, turns: false, rate: 1.75 }),
  lotusEff: row(0.6, 'gain', 'petal', 'flower'),
  lpEff: row(0.54, 'boom', 'seed', 'cai'),
  lucidumEff1: row(0.6, 'gain', 'mushroom'),
  mushroomEff: row(1.5, 'skull', 'spore', 'ghost'),
  mwcDieEff: row(0.5, 'spin', 'dice'),
  mwcFace1Eff: row(0.8, 'show', 'dice1'),
  mwcFace2Eff: row(0.8, 'show', 'dice2'),
  mwcFace3Eff: row(0.8, 'show', 'dice3'),
  mwcFace4Eff: row(0.8, 'show', 'dice4'),
  mwcFace5Eff: row(0.8, 'show', 'dice5'),
  mwcFace6Eff: row(0.8, 'show', 'dice6'),
  nepentheEff: row(0.46, 'toss', 'leaf', 'cai'),
  nepentheEff1: row(0.46, 'toss', 'leaf', 'cai', { isFlat: true }),
  pandEff: row(2.5, 'hurl', 'knife', 'white'),
  ningmengEff: row(0.6, 'toss', 'lemon'),
  papayaShotEff: row(0.6, 'toss', 'bomb', 'fruit'),
  parasiticgrassEff: row(0.6, 'roots', 'leaf', 'cai'),
  peanutEff: row(0.6, 'show', 'nut', 'shell'),
  pearEff: row(0.6, 'gain', 'leaf', 'fruit'),
  pgyEff: row(0.6, 'gain', 'feather', 'flower', { isFlat: true }),
  piphyllumEff: row(0.8, 'fall', 'star', 'ghost'),
  pineappleEff: row(0.5, 'fall', 'shard', 'shell'),
  red_knifeEff: row(1.5, 'claw', 'rose', 'red'),
  redHbEff: row(1.5, 'burst', 'rose', 'red'),
  rsgEff: row(0.5, 'show', 'heart', 'red', { isFlat: true, rushes: true, turns: true }),
  seaweedEff: row(0.6, 'roots', 'drop', 'blue'),
  seaweedShotEff1: row(0.5, 'toss', 'drop', 'blue'),
  seaweedShotEff2: row(0.5, 'toss', 'bubble', 'blue'),
  seaweedShotEff3: row(0.5, 'toss', 'leaf', 'blue'),
  spiderEff: row(0.6, 'web', 'web', 'ghost', { isFlat: true, rushes: true }),
  spiderEff2: row(0.6, 'web', 'web', 'ghost'),
  sunEff: row(0.8, 'spin', 'sun'),
  sycEff: row(2, 'show', 'clover', 'cai'),
  violetEff: row(0.6, 'gain', 'petal', 'ghost'),
  violetEff2: row(1, 'show', 'star', 'ghost'),
  walnutEff: row(0.6, 'gain', 'nut', 'shell'),
  wdEff: row(0.5, 'burst', 'pea', 'cai', { turns: false }),
  whiteHbEff: row(1, 'burst', 'petal', 'white'),
  xrqEff: row(0.5, 'burst', 'needle', 'cai'),
  youziEff1: row(2, 'gain', 'leaf', 'shell'),
  youziEff2: row(2, 'wave', 'leaf', 'shell'),
  ytEff: row(0.54, 'boom', 'cherry', 'red'),
  zxEff: row(1, 'wave', 'ring', 'red'),

  // Talents that players bring into a match
  talentEff: row(0.6, 'gain', 'star'),
  talentShellEff: row(0.5, 'shell', 'nut', 'shell'),
  talentGrowEff: row(0.6, 'gain', 'leaf', 'cai'),
  talentBoltEff: row(0.5, 'bolt', 'spark', 'blue'),
  talentArrowEff: row(0.5, 'boom', 'needle', 'red'),
  talentShieldEff: row(0.6, 'burst', 'shard', 'shell', { isFlat: true }),
  talentSilenceEff: row(0.6, 'wave', 'ring', 'ghost'),
  talentSoulEff: row(0.6, 'gain', 'wisp', 'ghost'),

  // Plants' talents, runes, and the shop
  GTSmokeEff: row(0.5, 'smoke', 'puff', 'white'),
  beixuankpai: row(0.6, 'gain', 'star'),
  beixuankpai1: row(0.6, 'gain', 'star', 'blue'),
  beixuankpai2: row(0.6, 'gain', 'star', 'ghost'),
  lvupTipEff: row(0.8, 'gain', 'arrow', 'cai'),
  qgss: row(0.8, 'gain', 'sun'),
  qgss2: row(0.8, 'burst', 'sun'),
  rune_blueBigEff: row(1, 'aura', 'spark', 'blue'),
  rune_blueEff: row(1, 'aura', 'spark', 'blue'),
  rune_orangeBigEff: row(1, 'aura', 'star'),
  rune_orangeEff: row(1, 'aura', 'star'),
  rune_purpleBigEff: row(1, 'aura', 'spark', 'ghost'),
  rune_purpleEff: row(1, 'aura', 'spark', 'ghost'),
  shuiguofanzi: row(0.8, 'spin', 'sun'),
  papayaEff: row(0.6, 'gain', 'star', 'fruit'),
  rf_cai: row(1, 'gain', 'leaf', 'cai'),
  rune_blackRoseEff: row(0.6, 'gain', 'rose', 'ghost'),
  rune_refreshEff: row(0.6, 'wave', 'spark', 'blue'),
  rune_superSunFlowerEff: row(0.6, 'gain', 'sun'),
  rune_violetEff: row(0.6, 'gain', 'petal', 'ghost'),
  tf_guo: row(1, 'gain', 'star', 'fruit'),
  tf_hua: row(1, 'gain', 'petal', 'flower'),
  tf_pingguo: row(1, 'gain', 'sun', 'fruit'),
  tf_quan: row(1, 'gain', 'star'),
  tf_wl: row(1, 'gain', 'wisp', 'ghost'),
  tf_yali: row(1, 'gain', 'star', 'fruit'),
  ygEff: row(0.5, 'spin', 'sun'),

  // The tower
  towerBulletEff: row(0.5, 'toss', 'bomb', 'red'),
  towerDeathMarkEff: row(0.6, 'skull', 'skull', 'ghost'),
  towerFireMarkEff: row(0.6, 'flames', 'flame', 'red'),
  towerFireRainEff: row(1, 'rain', 'meteor', 'red'),
  towerLavaEff: row(1, 'flames', 'meteor', 'red'),
  towerMechaEff: row(0.8, 'smoke', 'can', 'cai'),
  towerPetalEff: row(1, 'rain', 'petal', 'flower'),
  towerThunderEff: row(0.6, 'bolt', 'spark', 'cai'),
  towerWebEff: row(0.6, 'web', 'web', 'ghost', { isFlat: true }),

  // Bosses
  bossBahEff: row(1, 'skull', 'rose', 'red'),
  bossGearEff: row(0.5, 'burst', 'wheel', 'white'),
  bossIceFireEff: row(1.58, 'flames', 'snow', 'blue'),
  bossNeedleEff: row(0.5, 'burst', 'shard', 'cai'),
  bossOnionEff: row(0.9, 'rain', 'drop', 'blue'),
  bossPepperEff: row(0.9, 'boom', 'flame', 'red'),
  bossSeedEff: row(0.54, 'boom', 'seed', 'cai'),
  bossShadowEff: row(0.7, 'tornado', 'leaf', 'cai'),
  bossStompEff: row(0.6, 'wave', 'shard', 'shell'),
  bossWitherEff: row(0.8, 'wilt', 'dry', 'shell'),
  bossClawEff: row(0.58, 'claw', 'spark', 'red'),
  bossFireworkEff: row(0.7, 'boom', 'spark', 'red'),
  bossGuaziEff: row(0.6, 'boom', 'seed', 'shell'),
  bossJawEff: row(0.6, 'bite', 'leaf', 'cai'),
  bossPeanutEff: row(0.6, 'boom', 'nut', 'shell'),
  bossSeedlingEff: row(0.6, 'gain', 'leaf', 'ghost'),
  fireBall: row(0.6, 'boom', 'meteor', 'red'),
  ghostAoe: row(1, 'flames', 'wisp', 'ghost'),
  bosslight: row(1, 'aura', 'spark', 'ghost'),
  freezeboss: row(0.6, 'ice', 'snow', 'blue'),
  halo_qiancheng: row(1, 'aura', 'arrow', 'red'),
  bloodedEff: row(0.6, 'burst', 'blood', 'red'),
  bloodhpEff: row(0.6, 'heal', 'blood', 'red'),
  bossbwhEff: row(0.5, 'bite', 'blood', 'red'),
  bossGodOfWealthEff: row(1, 'rain', 'coin'),
  bossHMGEff: row(1, 'rain', 'rose', 'ghost'),
  bossLianhuaEff: row(0.6, 'show', 'heart', 'flower'),
  bossNepentheEff: row(0.6, 'toss', 'wisp', 'ghost'),
  bossNepentheEff1: row(0.6, 'burst', 'spore', 'ghost'),
  bossPapayaEff: row(0.6, 'flames', 'flame', 'red'),
  bossPineappleEff: row(0.6, 'burst', 'leaf', 'fruit'),
  bossSuperSunFlowerEff: row(1, 'boom', 'sun'),
  bossSuperSunFlowerEff1: row(0.6, 'boom', 'flame', 'red'),
  bossTotemEff: row(0.6, 'smoke', 'smoke', 'ghost'),
  bossTotemFireEff: row(0.6, 'flames', 'flame', 'red'),
  bossTotemLightingEff: row(0.6, 'bolt', 'spark', 'blue'),
  bossTotemLightingEff1: row(0.4, 'bolt', 'spark', 'blue', { isFlat: true, rate: 0.5 }),
  bossTotemLightingEff2: row(0.4, 'bolt', 'spark', 'blue'),
  bossYTEff: row(2, 'show', 'star'),
  burnfruitsEff1: row(1, 'flames', 'flame', 'red'),
  burnfruitsEff2: row(1, 'wave', 'puff', 'red'),
  huimieEff: row(1.58, 'boom', 'spore', 'ghost'),
  rollEff: row(0.6, 'boom', 'nut', 'shell'),
  smallGodEff: row(0.6, 'burst', 'coin'),
};

export type EffectName = keyof typeof effects;

/** Every effect of the battles: add a row for a new one. */
export const EFFECTS: Readonly<Record<EffectName, EffectRow>> = effects;

/** The effect that shows this can in flight. */
export const canInFlight = (can: FoodName): EffectName =>
  (Object.keys(effects) as EffectName[]).find((name) => effects[name].piece === can) ?? 'tomatoGTEff';
