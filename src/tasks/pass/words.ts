/** Texts that are not in the language table. */
export const words = {
  passRaisedTo: '提升至{0}级，可获得',
  passExpGained: '勇者经验+{0}',
  passLevelReached: '勇者之证提升至{0}级',
};
