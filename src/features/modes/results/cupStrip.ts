import { type BoxStyle, type NodeSpec, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { headIcon } from '#src/ui/kit/badges';
import { box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { rows } from '#src/ui/kit/lists';
import { boxes, buttonShade, color, textSize } from '#src/ui/kit/look';
import { GameOverCupRankCom } from './GameOverCupRankCom';

const ROW = [300, 66] as const;

const place = (name: string, styles: readonly BoxStyle[], ink: number): NodeSpec =>
  plate(name, styles, { size: ROW, extra: [use(BaseClass)] }, [
    headIcon('_head', { side: 50, at: [-116, 0] }),
    text('_place', '', { font: 22, color: ink, align: 'left', box: [116, 30], at: [-82, 0] }),
    icon('cup', 'resComm/textures/currency/cup', { size: [28, 28], at: [56, 0] }),
    text('_cups', '', { font: 22, color: ink, align: 'left', box: [66, 30], at: [74, 0] }),
  ]);

const lost: BoxStyle = { fill: [0x8fa3b8, 0x6d8299], radius: 16, edge: { color: color.white, width: 4 } };
const won: BoxStyle = { fill: [0xfff1b8, 0xffcf5a], radius: 16, edge: { color: color.white, width: 4 } };

/** Shows the player's place on the trophy leaderboard, before and after a run. */
export const cupStrip = (name: string, at: Place): NodeSpec =>
  group(name, { ...at, extra: [use(GameOverCupRankCom)] }, [
    group('_places', {}, [
      box('ground', boxes.pill, { size: [328, 244] }),
      box('titlePlate', { ...boxes.title, radius: 18 }, { size: [280, 48], at: [0, 134] }, [
        icon('_phase', '', { size: [34, 34], at: [-114, 1], active: false }),
        text('_rankTitle', '', { font: textSize.normal, edge: buttonShade.orange, box: [192, 34], at: [0, 1] }),
      ]),
      group('rows', { at: [0, -6] }, [
        rows('_others', { row: place('row', [boxes.row], color.ink), columns: 1, gap: 8 }),
        place('_ownPlace', [lost, won], color.ink),
      ]),
    ]),
  ]);
