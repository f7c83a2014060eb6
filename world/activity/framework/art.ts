import { glow, shade } from '../../art/canvas';
import { lilies } from '../../art/frames';
import { type Draw, type Family, inks, lettering, look, thing } from '../../art/looks';
import { homeIcon } from '../../home/icons/art';
import { hubTabs } from './tabs';
import { themeOf } from './themes';

const byId = new Map(hubTabs.map((tab) => [String(tab.id), tab]));

/** Strip entries of the hubs, by tab id, and theme icons. */
export const art: readonly Family[] = [
  [/^hub_icon_(\d+)/, (_, id) => thing(91, 91, byId.get(id)?.thing ?? ['present', 'red'])],
  [/^label_hub_(\d+)/, (_, id) => lettering(130, 30, byId.get(id)?.name ?? '', inks.title)],
  [
    /^theme_icon_(\w+)_png/,
    (_, event) => homeIcon(themeOf(event)?.thing ?? ['present', 'red'], themeOf(event)?.name ?? ''),
  ],
];

/**
 * Background of the hub pages and of the seven-day goals. It is plain, because only small areas of it are visible
 * between the other parts.
 */
const silk: Draw = (pen, w, h) => {
  pen.fillStyle = shade(pen, 0, h, ['#6a4aa6', '#4a2f86', '#2a1a5a']);
  pen.fillRect(0, 0, w, h);
  pen.globalAlpha = 0.4;
  lilies(pen, w, h);
  pen.globalAlpha = 1;
  pen.fillStyle = glow(pen, w / 2, h * 0.3, h * 0.5, ['rgba(255,214,150,0.28)', 'rgba(255,200,130,0)']);
  pen.fillRect(0, 0, w, h);
};
export const remote: readonly Family[] = [
  [/^(?:common\/(?:bg|recharge)|sevendaystar\/.*)$/, () => look(760, 1280, silk)],
];
