// The home screen with its icons, red dots, guide, story dialogues and feature announcements. `frame/` uses
// `checks/CheckRed.ts` to draw the red dots and "new" marks.
import './entrances';
import './frame';
import './guide';
import './icons';
import './preview';
import './push';
import './red';
