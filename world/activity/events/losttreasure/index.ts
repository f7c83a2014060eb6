import { type Pen, shade, symbol } from '../../../art/canvas';
import { bubble } from '../../../art/frames';
import { inks, lettering, look, thing } from '../../../art/looks';
import type { WorldFeature } from '../../../WorldFeature';
import { lostTreasure as server } from './server';
import { acts, charges, grades, tasks } from './tables';

/** An old map with a path past the watchtowers. */
function map(pen: Pen, w: number, h: number): void {
  pen.beginPath();
  pen.roundRect(3, 3, w - 6, h - 6, 18);
  pen.fillStyle = shade(pen, 0, h, ['#f0d9a4', '#dcb878', '#b98a4e']);
  pen.fill();
  pen.lineWidth = 6;
  pen.strokeStyle = '#5b3414';
  pen.stroke();
  const ink = ['rgba(110,66,26,0.34)', 'rgba(110,66,26,0.34)'];
  const signs: readonly (readonly [symbol: string, x: number, y: number, size: number])[] = [
    ['mountains', 20, 90, 130],
    ['forest', 560, 470, 120],
    ['compass', 30, 330, 100],
    ['sea-serpent', 500, 620, 150],
    ['castle', 240, 630, 110],
    ['pine-tree', 130, 180, 70],
    ['wave-crest', 440, 60, 90],
  ];
  for (const [sign, x, y, size] of signs) symbol(pen, sign, x, y, size, ink, 'rgba(0,0,0,0)');
  // The path
  pen.beginPath();
  pen.moveTo(70, 560);
  for (const [x, y] of [
    [350, 520],
    [200, 390],
    [60, 270],
    [290, 160],
    [450, 300],
    [600, 200],
  ])
    pen.quadraticCurveTo(x - 60, y + 60, x, y);
  pen.setLineDash([18, 14]);
  pen.lineWidth = 7;
  pen.strokeStyle = '#b2382a';
  pen.stroke();
  pen.setLineDash([]);
}

export const lostTreasure: WorldFeature = {
  server,
  tables: { f_getLostTAct: [acts], f_getLostTTask: [tasks], f_getLostTCharge: [charges], f_getLostTGrade: [grades] },
  texts: {
    lostTreasureIV: {
      1: '需要线索{0}',
      2: '累计充值{0} {1}',
      3: '寻宝已经结束',
      4: '剩余时间：{0}',
      6: `活动期间每天都有新的寻宝任务，完成后点击瞭望塔领取线索。
集齐足够的线索即可开启宝藏，每座宝藏只能开启一次。
活动期间累计充值还可以依次领取额外奖励。
活动结束时，剩余的线索会自动开启可开启的宝藏，奖励通过邮件发放。`,
      7: '开启宝藏',
      8: '更多奖励',
    },
  },
  words: { slbz_title: '失落的宝藏' },
  art: [
    [/^label_slbz_title/, () => lettering(400, 76, '失落的宝藏', inks.fire)],
    [/^slbz_talou_01/, () => thing(110, 130, ['watchtower', 'orange'])],
    [/^slbz_talou_02/, () => thing(110, 130, ['watchtower', 'silver'])],
    [/^slbz_xiansuo/, () => thing(50, 50, ['magnifying-glass', 'gold'])],
    [/^slbz_wancheng/, () => thing(50, 50, ['check-mark', 'green'])],
    [/^slbz_baozang/, () => thing(120, 120, ['open-treasure-chest', 'gold'])],
    [/^slbz_gengduo/, () => thing(40, 40, ['present', 'red'])],
    [/^slbz_qipao/, () => look(76, 84, bubble)],
  ],
  remote: [[/^losttreasure\/bg/, () => look(700, 760, map)]],
  effects: { lossTreasure_eff: { look: 'halo', width: 76, height: 84, centre: [256, 206] } },
};
