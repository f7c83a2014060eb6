export { type AssetAdapter, assets } from './assets';
export { Button } from './Button';
export { Component } from './Component';
export { Drag } from './Drag';
export { Group, type GroupLayout } from './Group';
export { Image } from './Image';
export { Label, language, TextInput } from './Label';
export { Collection, ItemRenderer, List } from './List';
export { type Constraints, updateLayouts } from './layout';
export { RectShape } from './RectShape';
export { Scroller, type ScrollPolicy } from './Scroller';
export {
  button,
  custom,
  group,
  image,
  label,
  list,
  type Part,
  type PartBuilder,
  type PartsOf,
  rect,
  type Skin,
  scroller,
  skin,
  skinned,
  textInput,
  type Values,
} from './skin';
export { type SkinData, skins, type ThemeAdapter, themes } from './skins';
export { type MotionData, type Pose, TweenGroup } from './TweenGroup';
