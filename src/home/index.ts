// The home screen, red dots, icons, guide, stories and announcements. `checks/` puts red dots and "new" marks onto the
// parts of the home screen.
import './entrances';
import './frame';
import './guide';
import './icons';
import './preview';
import './push';
import './red';
