// The frame of timed activities, and the activities.
export {};
