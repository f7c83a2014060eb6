/*
 * Joins the server part, tables, texts and drawn pictures of a seven-day pack event into one
 * feature object. Pictures are chosen by matching a path against regular expressions, and the
 * captured groups, such as the day number, decide what gets drawn. The tables build those names,
 * for example lianchong_dark_3 in dayPictures, so a name has to change in both places at once.
 */
import { glow, type Pen, plate, shade, style, write } from '../../../art/canvas';
import { corner, inks, lettering, look, thing } from '../../../art/looks';
import { portrait } from '../../../art/people';
import { landscape } from '../../../art/scenery';
import { drawThing } from '../../../art/things';
import type { WorldFeature } from '../../../WorldFeature';
import { dailyPackServer as server } from './server';
import { dailyPacks, dayPictures, HERO, progressRewards } from './tables';

/**
 * Indexed with the day minus 1, so day 3 gives 三. There is one character for each of the seven
 * days in DAYS; a longer event needs more characters here.
 */
const NUMBERS = '一二三四五六七';
/** A medal with a number. The client shows the medals in a ring. */
const medal = (n: string, isLit: boolean) =>
  look(80, 80, (pen, w) => {
    const middle = w / 2;
    if (isLit) {
      pen.fillStyle = glow(pen, middle, middle, middle, ['rgba(255,226,130,0.95)', 'rgba(255,190,80,0)']);
      pen.fillRect(0, 0, w, w);
    }
    pen.beginPath();
    // An end angle of 7 radians is more than a full turn (about 6.28), so the canvas draws a
    // closed circle. In a picture 80 wide, the radius of 32 leaves 8 pixels around the disc for
    // the halo.
    pen.arc(middle, middle, 32, 0, 7);
    pen.fillStyle = shade(pen, 8, 72, isLit ? ['#fff0b0', '#f0a030', '#a84a12'] : ['#8f8fb4', '#55557c', '#2c2c4c']);
    pen.fill();
    pen.lineWidth = 4;
    pen.strokeStyle = isLit ? '#fff8dc' : '#b4b4d4';
    pen.stroke();
    write(pen, NUMBERS[Number(n) - 1], middle, middle, 60, { ...inks.title, size: 34 });
  });
/** A glass ball, lit from the upper left. */
function ball(pen: Pen, w: number): void {
  const middle = w / 2;
  pen.fillStyle = glow(pen, middle, middle, middle, ['rgba(255,220,140,0.9)', 'rgba(255,160,90,0)']);
  pen.fillRect(0, 0, w, w);
  pen.beginPath();
  pen.arc(middle, middle, middle * 0.78, 0, 7);
  // The centre of this gradient is shifted from the middle of the ball: for a width of 260 it lies
  // at (104, 91) and not at (130, 130). That puts the bright spot off centre.
  pen.fillStyle = glow(pen, middle * 0.8, middle * 0.7, middle, ['#fff4cc', '#f7a65a', '#8a3a8c', '#3c1a6c']);
  pen.fill();
  pen.lineWidth = 5;
  pen.strokeStyle = '#ffe9a8';
  pen.stroke();
}

export const consecutive: WorldFeature = {
  server,
  tables: { f_getLCHL: [dailyPacks], f_getlianchongextra: [progressRewards, dayPictures] },
  texts: {
    lianchlIV: {
      1: '1. 活动期间每天出售一款超值礼包，仅需{0}，每天限购一次。<br/>2. 累计购买3天（每天{1}）可领取第一份进度奖励，累计购买7天（每天{2}）可领取终极大奖。<br/>3. 活动结束时未领取的进度奖励将通过邮件发放。',
      2: '今日礼包已购买，明天再来吧',
      3: '所有进度奖励均已领取',
      4: '今日礼包仅需{0}，累计购买另有大奖',
      5: '每日礼包仅需{0}',
      6: '今天没有可购买的礼包',
      7: '达到20级或完成任意充值后可购买',
      9: '礼包预览',
    },
  },
  effects: {
    lianchong_text_effect: { look: 'rays' },
    lianchong_ball_effect: { look: 'orbit', width: 210, height: 210 },
  },
  art: [
    [/^lianchong_(dark|lit)_(\d)/, (_, state, n) => medal(n, state === 'lit')],
    [/^label_lianchong_day_(\d)/, (_, n) => lettering(160, 50, `第${NUMBERS[Number(n) - 1]}天`, inks.fire)],
    [/^label_lianchong_title/, () => lettering(400, 96, '每日连充', inks.fire)],
    [/^lianchong_preview/, () => thing(72, 66, ['present', 'purple'])],
    [/^lianchong_important/, () => corner('超值', ['#ff8a5c', '#c8322a'])],
    [
      /^lianchong_yun/,
      () =>
        look(160, 54, (pen, w, h) => {
          for (const [x, y, size] of [
            [30, 30, 22],
            [62, 24, 24],
            [98, 24, 24],
            [130, 30, 22],
          ]) {
            pen.beginPath();
            pen.arc(x, y, size, 0, 7);
            pen.fillStyle = shade(pen, 0, h, ['#ffffff', '#ffe6b0']);
            pen.fill();
          }
          // Fills the gaps between the lower parts of the four circles, from x 26 to 134, to give
          // the cloud a flat base. It reuses the fill style set in the last round of the loop.
          pen.fillRect(26, 22, w - 52, 28);
        }),
    ],
  ],
  remote: [
    [/^lchl\/ballbg/, () => look(260, 260, ball)],
    [
      /^lchl\/prize_(\d)/,
      (_, n) =>
        look(180, 180, async (pen, w) => {
          // Picture 1 belongs to the reward for three packs. Any other digit shows the hero whose
          // card is the reward for all seven.
          if (n === '1') {
            drawThing(pen, ['knight-banner', 'purple'], w / 2, w / 2, 126);
            return;
          }
          // The portrait is 144 wide in a picture of 180, so moving it by 18 centres it sideways.
          pen.translate(18, 16);
          await portrait(`${HERO}`, { hasSky: false })(pen, 144, 144);
        }),
    ],
    [
      /^lchl\/ground/,
      () =>
        look(640, 930, (pen, w, h) => {
          plate(pen, 0, 0, w, h, { radius: 22, fill: ['#3c2c8c', '#1a1446'], rim: style.gold, width: 5, shine: 0.1 });
          pen.beginPath();
          pen.roundRect(8, 8, w - 16, h - 16, 16);
          // The plate is drawn before the clip and the landscape after it. Inset by 8 pixels, the
          // clip keeps the scenery and the tint from painting over the golden rim.
          pen.clip();
          landscape(pen, w, h, 'lchl_night');
          pen.fillStyle = shade(pen, 0, h, ['rgba(60,20,110,0.75)', 'rgba(90,30,120,0.35)', 'rgba(22,12,56,0.95)']);
          pen.fillRect(0, 0, w, h);
        }),
    ],
  ],
};
