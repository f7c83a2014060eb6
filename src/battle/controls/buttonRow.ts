/** Row of buttons above a fight: its distance from the units' feet, and its height. */
export const ROW = { above: 300, height: 75 };
