/** Tables and messages store rates as integers: 10,000 is 100 %. */
export const FULL_RATE = 10_000;
