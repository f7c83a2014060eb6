// The frame of timed activities, and the activities.
import './framework';
import './events/idledrop';
import './events/logindays';
import './events/losttreasure';
import './events/rechargedays';
import './bonuswindows';
import './events/signin';
import './events/weekend';
import './goalrace';
import './holiday';
import './mascot';
import './tasklist';
import './crossgoalrace';
