import { type Family, inks, lettering, thing } from '../../art/looks';
import { homeIcon } from '../../home/icons/art';
import { hubTabs } from './tabs';
import { themeOf } from './themes';

const byId = new Map(hubTabs.map((tab) => [String(tab.id), tab]));

/** The entries of the hubs' strips, by the numbers of their tabs, and the icons of themes. */
export const art: readonly Family[] = [
  [/^hub_icon_(\d+)/, (_, id) => thing(91, 91, byId.get(id)?.thing ?? ['present', 'red'])],
  [/^label_hub_(\d+)/, (_, id) => lettering(130, 30, byId.get(id)?.name ?? '', inks.title)],
  [
    /^theme_icon_(\w+)_png/,
    (_, event) => homeIcon(themeOf(event)?.thing ?? ['present', 'red'], themeOf(event)?.name ?? ''),
  ],
];
