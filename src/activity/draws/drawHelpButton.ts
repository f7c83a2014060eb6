import { group, image, label } from '../../engine';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, touch } from '../../framework/ui/widgets/looks/styles';

/** The question mark in the upper right corner that opens the rules of a draw. */
export const drawHelpButton = (y: number) =>
  group(
    { x: 652, y, width: 50, height: 50 },
    {
      _help: image(Pic.HELP, { ...fill, ...touch }),
      _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }),
    },
  );
