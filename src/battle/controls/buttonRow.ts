/** Row of buttons above the fighters: distance of its upper edge from their feet, and its height. */
export const BUTTON_ROW = { aboveFeet: 300, height: 75 };
