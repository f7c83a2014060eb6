import { paintFigure } from '../../art/figures';
import { type Family, inks, lettering, look } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';

const OPEN: Thing = ['scroll-unfurled', 'brown'];
const CLOSED: Thing = ['envelope', 'gold'];

export const art: readonly Family[] = [
  // 1 and 2 are read mails, 3 and 4 unread ones. 1 and 3 have attachments to claim.
  [
    /^mail_icon_0(\d)/,
    (_, n) =>
      look(80, 80, (pen) => {
        const canClaim = Number(n) % 2 === 1;
        drawThing(pen, Number(n) < 3 ? OPEN : CLOSED, canClaim ? 36 : 40, canClaim ? 36 : 40, 66);
        if (canClaim) drawThing(pen, ['present', 'red'], 60, 58, 38);
      }),
  ],
];
export const remote: readonly Family[] = [
  [
    /^mail\/no_mail_back/,
    () =>
      look(400, 320, async (pen, w) => {
        await paintFigure(pen, 'guai-owl', w / 2, 216, 1.2);
        pen.translate(0, 236);
        await lettering(w, 36, '还没有信，活动和比赛的奖励会寄到这里', { ...inks.tab, size: 21 }).draw(pen, w, 36);
      }),
  ],
];
