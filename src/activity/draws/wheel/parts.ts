import { group, image, label } from '../../../engine';
import { remote } from '../../../framework/ui/widgets/heldParts';
import { Pic } from '../../../framework/ui/widgets/Pic';
import { centre, fill, touch, words } from '../../../framework/ui/widgets/styles';

// What the screens of both wheels have in common

/** Covers the sides of wide screens, too. */
export const ground = remote({ x: -60, y: -67, width: 840, height: 1414 });
export const help = (y: number) =>
  group(
    { x: 652, y, width: 50, height: 50 },
    { _help: image(Pic.HELP, { ...fill, ...touch }), _question: label({ ...words, ...centre, size: 30, text: '?' }) },
  );
export const bottom = image(Pic.BOTTOM_BAR, { x: -80, y: 1164, width: 880, height: 116, ...touch });
export const back = image(Pic.BACK, { x: -15, y: 1176, ...touch });
