import { type Colors, glow, plate, shade, style, symbol } from '../../art/canvas';
import { paintFigure } from '../../art/figures';
import { pedestal } from '../../art/halls';
import { lair, rays } from '../../art/lairs';
import { backdrop, type Draw, type Family, inks, lettering, look, sliced, thing } from '../../art/looks';
import { drawThing } from '../../art/things';

/** Vertical position of the plateau in pixels. */
const FIELD = 960;
/** A plateau of ice under the night sky. */
const ice: Draw = (pen, w, h) => {
  lair(pen, w, h, { country: 'snow', y: FIELD, radius: 340 });
  pen.fillStyle = shade(pen, 0, h, ['rgba(16,20,62,0.78)', 'rgba(40,46,120,0.3)', 'rgba(14,16,48,0.5)']);
  pen.fillRect(0, 0, w, h);
};
const TEAMS = [
  ['superhero-lufeng', 'princess-youdeng', 'guard-maidun'],
  ['supervillain-shuangju', 'elf-muzheng', 'ninja-kuangsui'],
];
/** Two teams facing each other in front of the trophy. */
const teams: Draw = async (pen, w, h) => {
  const middle = w / 2;
  const floor = h - 130;
  rays(pen, middle, 300, 330, '255,220,140');
  pedestal(pen, middle, floor - 60, 92, style.gold);
  drawThing(pen, ['trophy-cup', 'gold'], middle, floor - 190, 250);
  await lettering(w, 110, '最强小队', { ...inks.title, size: 84 }).draw(pen, w, 110);
  for (const [side, members] of TEAMS.entries()) {
    pen.save();
    if (side) {
      pen.translate(w, 0);
      pen.scale(-1, 1);
    }
    for (const [i, [x, y]] of [
      [214, -30],
      [84, 10],
      [196, 100],
    ].entries()) {
      pen.fillStyle = 'rgba(14,12,50,0.45)';
      pen.beginPath();
      pen.ellipse(x, floor + y, 66, 15, 0, 0, 7);
      pen.fill();
      await paintFigure(pen, members[i], x, floor + y, 1.2);
    }
    pen.restore();
  }
};
const panel = (fill: Colors, rim: Colors, radius = 14): Draw => {
  return (pen, w, h) => plate(pen, 1, 1, w - 2, h - 2, { radius, fill, rim, width: 3, shine: 0.12, isSoft: true });
};
const NIGHT = ['rgba(34,40,98,0.9)', 'rgba(24,28,74,0.9)', 'rgba(14,16,48,0.94)'];

/** Background of a team member. */
const stand: Draw = async (pen, w, h) => {
  await panel(['rgba(70,92,180,0.6)', 'rgba(38,46,112,0.68)', 'rgba(16,18,54,0.9)'], style.gold, 18)(pen, w, h);
  pen.fillStyle = glow(pen, w / 2, h * 0.5, w * 0.6, ['rgba(190,220,255,0.5)', 'rgba(120,160,255,0)']);
  pen.fillRect(6, 6, w - 12, h - 12);
  pen.fillStyle = shade(pen, h - 116, h - 84, ['#d7e6ff', '#7f9ad8', '#33417f']);
  pen.beginPath();
  pen.ellipse(w / 2, h - 100, w * 0.38, 15, 0, 0, 7);
  pen.fill();
};

const disc: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#5d69ac', '#20264f']);
  pen.beginPath();
  pen.arc(w / 2, h / 2, w / 2 - 1, 0, 7);
  pen.fill();
};
const cowl: Draw = (pen) => symbol(pen, 'cowled', 14, 12, 64, ['#e6ecff', '#97a5d8']);

const TIERS = [
  ['rank-1', 'brown'],
  ['rank-2', 'silver'],
  ['rank-3', 'gold'],
  ['laurel-crown', 'teal'],
  ['cut-diamond', 'blue'],
  ['imperial-crown', 'red'],
] as const;

export const art: readonly Family[] = [
  [/^zqxd_teams/, () => look(720, 760, teams)],
  [/^zqxd_tier_(\d)/, (_, tier) => thing(120, 120, TIERS[Number(tier) - 1] ?? TIERS[0])],
  [/^zqxd_icon_zqxd/, () => thing(91, 91, ['team-idea', 'gold'])],
  [/^zqxd_plate/, () => sliced(680, 150, 24, 24, panel(NIGHT, ['#8fa6e8', '#4a5eae']))],
  [/^zqxd_card/, () => sliced(330, 170, 24, 24, panel(NIGHT, style.gold))],
  [/^zqxd_stand/, () => look(230, 390, stand)],
  [/^zqxd_self/, () => lettering(50, 40, '我', inks.title)],
  [/^zqxd_arrow/, () => look(28, 28, (pen, w) => symbol(pen, 'plain-arrow', 0, 0, w, style.gold))],
  [/^jdqdz_label_zdjl/, () => lettering(148, 40, '战斗记录', inks.title)],
  [
    /^zqxd_mystery/,
    () =>
      look(100, 100, (pen, w, h) => {
        disc(pen, w, h);
        cowl(pen, w, h);
      }),
  ],
];
export const remote: readonly Family[] = [
  [/^topteam\/bg/, () => backdrop(ice)],
  // Portrait of a hidden player: its background and a hooded head.
  [/^head\/11000/, () => look(100, 100, disc)],
  [/^head\/11001/, () => look(100, 100, cowl)],
];
