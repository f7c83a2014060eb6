import { type Family, inks, lettering, look } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';

const buttons: Readonly<Record<string, readonly [Thing, string]>> = {
  zengsong: [['love-letter', 'pink'], '赠送'],
  lingqu: [['hearts', 'red'], '领取'],
  liaotian: [['conversation', 'blue'], '聊天'],
};

export const art: readonly Family[] = [
  [
    /^haoyou_btn_(zengsong|lingqu|liaotian)/,
    (_, name) =>
      look(70, 70, async (pen, w) => {
        const [thing, word] = buttons[name];
        drawThing(pen, thing, w / 2, 24, 48);
        pen.translate(0, 48);
        await lettering(w, 22, word, { ...inks.plain, size: 19 }).draw(pen, w, 22);
      }),
  ],
];
