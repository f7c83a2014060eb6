/** The parts of the home screen that a scene or a view may hide, as bits. */
export class HideConst {
  /** The bar with the player's portrait. */
  static readonly $_HEAD = 1;
  /** The bottom button bar. */
  static readonly $_BOTTOM = 2;
  /** The mascot with its reminders, the icons at the upper left and upper right, and the main-line task. */
  static readonly $_TOP = 4;
  /** The column of small buttons at the lower right. Its class is `LeftDownHome`, but it is on the right. */
  static readonly $_DOWN = 8;
  /** The controls of fights and of the idle battle. A scene that hides them has no battles. */
  static readonly $_BATTLE = 16;
  /** Not used. */
  static readonly $_SCENE = 32;
  /** The announcement of the function that unlocks next, at the centre left. */
  static readonly $_CENTER = 64;
  /** Not used. */
  static readonly $_SCENE_CLOSE = 128;
  /** The row of offers. Its class is `RightDownHome`, but it is on the left. This bit has no effect. */
  static readonly $_RIGHT_DOWN = 256;
  static readonly $_MULTI_HOME2 =
    HideConst.$_BOTTOM | HideConst.$_TOP | HideConst.$_DOWN | HideConst.$_CENTER | HideConst.$_RIGHT_DOWN;
  static readonly $_MULTI_HOME = HideConst.$_HEAD | HideConst.$_MULTI_HOME2;
  /** All bits except `$_SCENE`. */
  static readonly $_ALL = HideConst.$_MULTI_HOME | HideConst.$_BATTLE | HideConst.$_SCENE_CLOSE;
}
