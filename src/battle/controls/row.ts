/** The row of buttons over a fight: from the figures' feet up to it, and its height. */
export const ROW = { above: 300, height: 75 };
