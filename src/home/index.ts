// The home screen, red dots, icons, guide, stories and announcements.
import './entrances';
import './frame';
import './guide';
import './icons';
import './preview';
import './push';
import './red';
