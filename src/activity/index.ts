// The frame of timed activities, and the activities.
import './framework';
