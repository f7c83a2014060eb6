/*
 * Shows one image for each key of `Pic`, in two groups split by key order.
 */
import { Manager_T } from '../../../src/framework/Manager_T';
import { Pic } from '../../../src/framework/ui/widgets/looks/Pic';
import type { Page } from '../Page';

/** Shows the common pictures with their names, which skins use like this: `image(Pic.DIALOG, fill)`. */
export default function looks(page: Page): void {
  const names = Object.keys(Pic) as (keyof typeof Pic)[];
  // The size reserves room on the page in any case, but the image receives it only when stretched.
  const show = (name: keyof typeof Pic, width: number, height: number, isStretched = false) => {
    const size = isStretched ? [width, height] : [];
    page.show(`Pic.${name}`, Manager_T.$_component.f_createImage(Pic[name], 0, 0, ...size), width, height);
  };
  // Keys declared before `BUTTON` are stretched, so reordering `Pic` changes the groups.
  const buttons = names.indexOf('BUTTON');
  for (const name of names.slice(0, buttons)) show(name, 148, 52, true);
  page.newRow();
  for (const name of names.slice(buttons)) {
    if (name.startsWith('LARGE')) show(name, 227, 68);
    else if (name === 'CHOSEN' || name === 'SLOT') show(name, 58, 58, true);
    else show(name, 126, 60);
  }
}
