// The home screen with its icons, red dots, tutorial, story dialogues and feature announcements. `checks/` draws red
// dots and "new" marks on the parts of the home screen.
import './entrances';
import './frame';
import './guide';
import './icons';
import './preview';
import './push';
import './red';
