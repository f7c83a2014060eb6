// The home screen, red dots, icons, guide, stories and announcements.
import './frame';
import './guide';
import './red';
