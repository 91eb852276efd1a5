import { bell, flute, harp, kalimba, marimba } from './instruments';
import type { Tune } from './tune';

/** The music by its name in the game. */
export const music: Readonly<Record<string, Tune>> = {
  /** The lobby: a morning in the garden. The flute rests now and then, so that one can listen for long. */
  'main/BJBGMMAIN': {
    speed: 100,
    chords: 'G Em C D G Em Am G C D Bm Em C D G D Em C Am D C Bm Am G C Bm Am D',
    strums: harp,
    strumming: '12346432 12346432 12346432 13456543',
    beats: {
      drum: '5.......',
      shaker: '..4.6.4. ..4.6.4. ..4.6.4. ..4.6.64',
      wood: '......5. ......5. ......5. ....5.4.',
    },
    voices: [
      {
        plays: flute,
        notes: `D5*2 B4 D5 G5*3 . | E5*2 D5 B4 D5*3 . | E5 G5*2 E5 D5*2 B4*2 | A4*6 .*2 |
          D5*2 B4 D5 G5*2 A5*2 | B5*2 A5 G5 E5*3 . | G5 E5 D5 B4 A4*2 D5*2 | G4*5 .*3`,
      },
      {
        plays: kalimba,
        waits: 8,
        level: 1.2,
        notes: `E5*3 G5 A5*2 G5*2 | A5*2 G5 E5 D5*3 . | D5*3 E5 D5 B4*3 | G4*2 A4 B4*3 .*2 |
          E5*3 G5 A5*2 B5*2 | A5*2 G5 A5 D5*3 . | B4*2 D5 E5 G5*2 E5*2 | D5*6 .*2`,
      },
      { plays: flute, waits: 12, level: 0.5, notes: 'G4*8 | A4*6 .*2 | G4*4 B4*4 | A4*6 .*2' },
      {
        plays: bell,
        waits: 16,
        notes: '.*2 B5 . G5 . E5 . | .*2 G5 . E5 . C5 . | .*2 E5 . C5 . A5 . | .*2 A5 . F#5 . D5 .',
      },
      {
        plays: kalimba,
        waits: 20,
        level: 1.2,
        notes: `E5*3 G5 E5*2 C5*2 | D5*3 F#5 D5*2 B4*2 | C5*3 E5 C5*2 A4*2 | B4*2 D5*2 G5*3 . |
          E5*3 G5 C6*2 G5*2 | F#5*3 D5 B4*4 | C5*2 E5*2 A5*3 G5 | F#5*2 A5*2 D5*3 .`,
      },
      { plays: flute, waits: 24, level: 0.5, notes: 'G4*8 | F#4*6 .*2 | E4*4 A4*4 | A4*6 .*2' },
    ],
  },

  /** The adventure's page: out of the garden, with a spring in the step. */
  'main/BJBGM': {
    speed: 112,
    chords: 'D Bm G A D Bm Em A G A F#m Bm G A D D',
    strums: harp,
    strumming: '1.342.43',
    beats: { drum: '7...5... 7...5... 7...5... 7...5.65', shaker: '4.6.4.63', wood: '..5...5.' },
    voices: [
      {
        plays: marimba,
        level: 1.2,
        notes: `F#5 . A5 . F#5 E5 D5 . | B4 . D5 . E5 D5 B4 . | B4 D5 G5*2 F#5 E5 D5 . | E5*4 A4*2 .*2 |
          F#5 . A5 . F#5 E5 D5 . | B5*2 A5 F#5 D5*2 .*2 | E5 F#5 G5*2 B5 A5 G5 E5 | A5*3 .*2 A4 B4 C#5`,
      },
      {
        plays: flute,
        waits: 8,
        notes: `D5*2 B4 D5 G5*2 .*2 | E5*2 C#5 E5 A5*2 .*2 | A5*2 F#5 A5 C#6*2 A5*2 | B5*4 F#5*2 .*2 |
          G5 F#5 E5 D5 B4*2 D5*2 | E5*2 F#5 E5 C#5*2 A4*2 | D5*2 F#5 A5 D6*2 A5*2 | F#5*2 D5*4 .*2`,
      },
    ],
  },

  /** The preparation: time to think before the fight. */
  'game/gameMainBg': {
    speed: 96,
    chords: 'F C Dm Am F C Dm G Am Em F G C Em F C Am Em F G Dm Em F G',
    strums: harp,
    strumming: '1.2.3.4. 1.2.3.4. 1.2.3.4. 1.2.3.43',
    beats: { shaker: '..3...3.', wood: '4...3... 4...3... 4...3... 4...3.43' },
    voices: [
      {
        plays: kalimba,
        level: 1.2,
        notes: `A4 . C5 . F5*2 E5*2 | G5*3 E5 C5*2 .*2 | D5 . F5 . A5*2 G5 F5 | E5*5 .*3 |
          A4 . C5 . F5*2 G5*2 | E5*2 D5 C5 G4*2 .*2 | F5 E5 D5*2 A4*2 D5*2 | B4*2 D5*4 .*2 |
          C5 E5 A5*2 G5 E5 C5 . | B4 E5 G5*2 E5*2 .*2 | A5 G5 F5 E5 C5*2 F5*2 | D5*2 G4*2 .*4`,
      },
      { plays: flute, waits: 4, level: 0.45, notes: 'C5*8 | G4*6 .*2 | A4*8 | G4*6 .*2' },
      {
        plays: flute,
        waits: 12,
        level: 0.8,
        notes: `E5*4 G5*3 E5 | B4*4 E5*2 .*2 | F5*3 E5 C5*2 A4*2 | G4*6 .*2 |
          A4*2 C5*2 E5*3 D5 | B4*2 E5*2 G5*4 | A5*3 G5 F5*2 C5*2 | D5*6 .*2`,
      },
      {
        plays: kalimba,
        waits: 20,
        level: 1.2,
        notes: 'D5 F5 A5*2 F5*2 D5*2 | E5 G5 B5*2 G5*2 E5*2 | F5 A5 C6*2 A5*2 F5*2 | G5 B5 D6*2 B5*2 .*2',
      },
    ],
  },

  /** The preparation in ranked rooms: rivals greet each other. */
  'pvp/pvp_beiZhanBgm': {
    speed: 108,
    chords: 'Am F G Am F G C Am Dm F G Em',
    strums: harp,
    strumming: '12342.43',
    bass: '0..01.0.',
    beats: { drum: '8..45... 8..45... 8..45... 8..45.56', shaker: '..5...5.', wood: '....6..4' },
    voices: [
      {
        plays: flute,
        notes: `A4*2 C5 D5 E5*3 . | F5 E5 C5 A4 C5*3 . | D5*2 E5 D5 B4*2 G4*2 | A4*5 .*3 |
          C5*2 F5 G5 A5*3 . | B5 A5 G5*2 D5*3 . | E5*2 G5 E5 C5*2 E5*2 | A5*5 .*3`,
      },
      {
        plays: marimba,
        waits: 8,
        level: 1.2,
        notes: 'D5 F5 A5*2 G5 F5 D5 . | C5 F5 A5*2 G5 F5 C5 . | B4 D5 G5*2 A5*2 B5*2 | E5*3 .*2 E4 G4 B4',
      },
    ],
  },

  /** The fight: quick, but still a game. */
  'game/game_bgm': {
    speed: 132,
    chords: 'Em C D Em Em C D Bm C D Em G C D Em Em G D Em C G D C D Am Em C G Am Em D Bm',
    strums: harp,
    strumming: '1.23.243',
    bass: '0.0.1.0.',
    beats: { drum: '8..58... 8..58... 8..58... 8..58.67', shaker: '3.5.3.53', wood: '..7...74' },
    voices: [
      {
        plays: marimba,
        level: 1.3,
        notes: `E5 . E5 G5 . E5 D5 B4 | C5 . C5 E5 . G5*2 E5 | D5 . F#5 . A5*2 F#5 D5 | E5*4 B4*2 .*2 |
          E5 . E5 G5 . A5 G5 E5 | G5 . G5 E5 . C5*2 E5 | F#5 . A5 . F#5*2 E5 D5 | B4*3 . B4 D5 F#5 B5`,
      },
      {
        plays: flute,
        waits: 8,
        notes: 'G5*3 E5 C5*2 E5*2 | A5*3 F#5 D5*2 F#5*2 | B5*2 A5 G5 E5*2 G5*2 | D5*3 . G4 B4 D5 G5',
      },
      {
        plays: marimba,
        waits: 12,
        level: 1.3,
        notes: 'E5*2 G5 E5 C5 D5 E5 G5 | F#5*2 A5 F#5 D5 E5 F#5 A5 | G5 . E5 . B4 . G4 . | E5*4 .*4',
      },
      {
        plays: flute,
        waits: 16,
        notes: `D5*3 G5 B5*2 A5*2 | A5*3 F#5 D5*4 | E5*3 G5 B5*2 A5*2 | G5*6 .*2 |
          B5*3 A5 G5*2 D5*2 | F#5*3 E5 D5*2 A4*2 | E5*2 G5*2 C6*2 B5 G5 | A5*6 .*2`,
      },
      {
        plays: marimba,
        waits: 24,
        level: 1.3,
        notes: `A4 . C5 E5 . A5 E5 C5 | G4 . B4 E5 . G5 E5 B4 | G4 . C5 E5 . G5*2 E5 | D5*2 B4*2 G4*2 .*2 |
          A4 . C5 E5 . A5 C6 A5 | G5 . E5 B4 . E5 G5 E5 | F#5 . A5 F#5 D5 . F#5 A5 | B5*3 . B4 D5 F#5 B5`,
      },
    ],
  },

  /** Fights in ranked rooms and endless runs: one after the other, with the next door always in sight. */
  'pvp/pvp_fightBgm': {
    speed: 140,
    chords: 'Am F G Am Am F G Em F G Am C F G Am Am C G Am F C G F G Dm Am F C Dm Am G Em',
    strums: harp,
    strumming: '1.32.143',
    bass: '0.01.0.1',
    beats: { drum: '8..68..5 8..68..5 8..68..5 8..68.78', shaker: '4.6.4.64', wood: '..6..7..' },
    voices: [
      {
        plays: marimba,
        level: 1.3,
        notes: `A4 . E5 A5 . G5 E5 . | F5 . C5 F5 . E5 C5 . | G5 . D5 G5 . A5 B5*2 | A5*4 E5*2 .*2 |
          A4 . E5 A5 . B5 C6 . | A5 . F5 C5 . D5 F5*2 | G5 . B5 . D6*2 B5 G5 | E5*3 . E5 G5 A5 B5`,
      },
      {
        plays: flute,
        waits: 8,
        notes: 'A5*3 F5 C5*2 F5*2 | B5*3 G5 D5*2 G5*2 | C6*2 B5 A5 E5*2 A5*2 | G5*3 . E5 G5 A5 G5',
      },
      {
        plays: marimba,
        waits: 12,
        level: 1.3,
        notes: 'F5*2 A5 F5 C5 D5 F5 A5 | G5*2 B5 G5 D5 E5 G5 B5 | A5 . E5 . C5 . A4 . | A4*4 .*4',
      },
      {
        plays: flute,
        waits: 16,
        notes: `E5*3 G5 C6*2 G5*2 | D5*3 G5 B5*4 | C6*3 B5 A5*2 E5*2 | F5*3 G5 A5*4 |
          G5*3 E5 C5*2 E5*2 | D5*3 B4 G4*2 B4*2 | A4*2 C5*2 F5*2 A5*2 | G5*5 .*3`,
      },
      {
        plays: marimba,
        waits: 24,
        level: 1.3,
        notes: `D5 . F5 A5 . D6 A5 F5 | C5 . E5 A5 . C6 A5 E5 | A4 . C5 F5 . A5*2 F5 | E5*2 G5 E5 C5*2 .*2 |
          D5 . F5 A5 . D6 A5 F5 | E5 . A5 C6 . A5*2 E5 | D5 . G5 B5 . D6 B5 G5 | E5*3 . E5 G5 A5 B5`,
      },
    ],
  },

  /** The run is over: thanks for playing. */
  'over/overEff': {
    speed: 100,
    chords: 'F Dm Bb C F F',
    strums: harp,
    voices: [
      {
        plays: kalimba,
        level: 1.2,
        notes: `C5*2 F5 A5 C6*4 | A5*2 F5*2 D5*4 | D5 F5 Bb5*2 A5*2 G5*2 | E5*2 G5*2 C5*4 |
          A5*2 G5 F5 C5*2 A4*2 | F5*5 .*3`,
      },
      { plays: flute, waits: 2, level: 0.5, notes: 'F4*8 | G4*6 .*2 | A4*8 | A4*5 .*3' },
    ],
  },
};
