/*
 * Sells one costume pack in each period of the event and draws the title and background that go
 * with it. Purchases are not stored here: both the state message and the purchase limit take their
 * count from the payments module. After a payment, the role gets the new state first and then the
 * rewards.
 */
import { SzlbInfo, SzlbInfoCMD } from '../../../../src/activity/packs/fashion/messages';
import { glow, shade } from '../../../art/canvas';
import { inks, lettering, look } from '../../../art/looks';
import { landscape } from '../../../art/scenery';
import { currentPeriod } from '../../../content/calendar';
import { costumes, styleOf } from '../../../content/costumes';
import { PayKind, registerOffers, timesPaid } from '../../../core/payments';
import { rewardAndShow } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import type { WorldFeature } from '../../../WorldFeature';
import { fashionPacks } from './tables';

/** Returns how often a role has bought a pack. */
const boughtBy = (role: Role, id: number): number => timesPaid(role, PayKind.FASHION_PACKS, id);
/**
 * Lists only packs that were bought at least once; a count of 0 adds no entry.
 */
const stateOf = (role: Role) => ({
  $_packs: fashionPacks.rows.flatMap(({ id }) => {
    const $_count = boughtBy(role, id);
    return $_count ? new SzlbInfo({ id, $_count }) : [];
  }),
});

registerOffers(
  PayKind.FASHION_PACKS,
  fashionPacks.rows,
  (server, role, { $_award }) => {
    server.push(SzlbInfoCMD, stateOf(role), role);
    rewardAndShow(server, role, $_award);
  },
  {
    // A pack's id is the number of its period, so only the current period's pack passes. Outside
    // any period the left side is undefined, which refuses every pack.
    refuses: (server, role, { id, $_count }) =>
      currentPeriod(server, role, 'fashion')?.n !== id || boughtBy(role, id) >= $_count,
  },
);

const server: Feature = ({ answer }) => answer(SzlbInfoCMD, stateOf);

export const fashion: WorldFeature = {
  server,
  tables: { f_getSZLB: [fashionPacks] },
  texts: {
    szlbIV: { 1: '该时装礼包已购买', 2: '活动已结束', 3: '攻击', 4: '生命', 5: '物防', 6: '法防', 7: '限定时装' },
  },
  remote: [
    [
      /^szsd\/title_(\d+)/,
      (_, id) => lettering(500, 84, costumes.find((one) => one.id === Number(id))?.name ?? '', inks.fire),
    ],
    // Background in the colours of the costume, with a pedestal for the hero
    [
      /^szsd\/di_(\d+)/,
      (path, n) =>
        look(700, 880, (pen, w, h) => {
          // The number in this path is the costume's `n`, while the title path above carries its
          // `id`.
          const { light, cloak } = styleOf(Number(n));
          pen.beginPath();
          pen.roundRect(0, 2, w, h - 2, 14);
          pen.clip();
          landscape(pen, w, h, path);
          // The two digits added to each colour are its opacity: aa is about 67 percent and 55
          // about 33. This only works if the costume colours are written with six hex digits.
          pen.fillStyle = shade(pen, 0, h, [`${cloak[1]}aa`, `${cloak[1]}55`, '#140f2eee']);
          pen.fillRect(0, 0, w, h);
          pen.fillStyle = glow(pen, w / 2, 320, 340, [`${light}cc`, `${light}00`]);
          pen.fillRect(0, 0, w, h);
          // Goes from back to front: the shadow, 14 pixels lower, then the base, then a smaller
          // top raised by 5. Another order would hide the top.
          for (const [size, dy, color] of [
            [1, 14, 'rgba(16,12,44,0.8)'],
            [0.95, 0, '#8d7bc9'],
            [0.8, -5, '#cdbdf5'],
          ] as const) {
            pen.fillStyle = color;
            pen.beginPath();
            pen.ellipse(w / 2, 486 + dy, 210 * size, 42 * size, 0, 0, 7);
            pen.fill();
          }
        }),
    ],
  ],
};
