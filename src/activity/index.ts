// The frame of timed activities, and the activities.
import './framework';
import './events/logindays';
import './events/rechargedays';
import './events/signin';
import './events/weekend';
