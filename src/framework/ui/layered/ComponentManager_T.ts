/*
 * Gets components from `View_T.f_create`, fills in the given values and returns them; adding them
 * to a container is left to the caller. Components with a given size go through `create`, which
 * sets size and position before the method sets pictures, colours or scrolling. The others keep
 * the size they start with until the caller changes it.
 */
import { Animation_T } from '../../anim/Animation_T';
import { Color_T } from '../../util/Color_T';
import { BoxContainer_T } from './BoxContainer_T';
import { ButtonIcon_T } from './ButtonIcon_T';
import { ButtonImage_T } from './ButtonImage_T';
import { CheckBox_T } from './CheckBox_T';
import { ScrollPolicy_T, StyleName_T } from './ComponentConst';
import { Container_T } from './Container_T';
import { Image_T } from './Image_T';
import { ImageRemote_T } from './ImageRemote_T';
import { List_T } from './List_T';
import { ListContainer_T, type RendererClass } from './ListContainer_T';
import { ListSlider_T } from './ListSlider_T';
import { Tab_T } from './Tab_T';
import { Text_T } from './Text_T';
import { TextInput_T } from './TextInput_T';
import { View_T } from './View_T';

/** Creates components, reusing those from the pool. */
export class ComponentManager_T {
  f_createImage(source: Image_T['source'], x = 0, y = 0, width = -1, height = -1): Image_T {
    const image = create(Image_T, x, y, width, height);
    image.source = source;
    return image;
  }

  /**
   * A negative width or height is taken from the loaded picture, so 80 and -1 fix only the width.
   * The caller must still set `f_url`, as nothing is loaded before that.
   */
  f_createImageRemote(x = 0, y = 0, width = -1, height = -1): ImageRemote_T {
    return create(ImageRemote_T, x, y, width, height);
  }

  f_createButtonImage(upSkin: string, width: number, height: number, x = 0, y = 0): ButtonImage_T {
    const button = create(ButtonImage_T, x, y, width, height);
    // Only the picture of the up state is set. The caller adds those for other states with
    // `f_setStyle`.
    button.f_setStyle(StyleName_T.$_UP_BACK_SKIN, upSkin);
    return button;
  }

  f_createButtonIcon(
    backSkin: string,
    iconSkin: string,
    x: number,
    y: number,
    width: number,
    height: number,
  ): ButtonIcon_T {
    const button = create(ButtonIcon_T, x, y, width, height);
    button.f_setStyle(StyleName_T.$_UP_BACK_SKIN, backSkin);
    button.f_setStyle(StyleName_T.$_UP_ICON_SKIN, iconSkin);
    return button;
  }

  f_createText(
    x: number,
    y: number,
    width: number,
    height: number,
    color: number,
    size = 24,
    align = 'center',
    stroke?: number,
    strokeColor = 0,
  ): Text_T {
    const text = create(Text_T, x, y, width, height);
    // Without a stroke, or with 0, `strokeColor` is ignored and the text keeps the stroke settings
    // it started with.
    if (stroke) {
      text.f_stroke = stroke;
      text.f_strokeColor = strokeColor;
    }
    text.f_color = color;
    text.f_size = size;
    text.f_align = align;
    return text;
  }

  f_createTextInput(
    x: number,
    y: number,
    width: number,
    height: number,
    color: number,
    size = 24,
    backSkin: string | null = null,
    align = 'center',
  ): TextInput_T {
    const input = create(TextInput_T, x, y, width, height);
    // Null stands for no background: `f_getStyle` returns null for it, just as for a style that
    // was never set.
    input.f_setStyle(StyleName_T.$_UP_BACK_SKIN, backSkin);
    input.f_color = color;
    input.f_size = size;
    input.f_align = align;
    return input;
  }

  f_createContainer(layers = 1): Container_T {
    const container = View_T.f_create(Container_T);
    // `f_addChild2` throws an error while the `f_layerID` of the container is 0, so that must be
    // set before its first use. `f_addChild` needs no flags, because the caller passes the display
    // containers.
    container.f_autoCreateLayer(layers);
    return container;
  }

  f_createListContainer(
    renderer: RendererClass,
    itemWidth: number,
    itemHeight: number,
    data: readonly unknown[] = [],
  ): ListContainer_T {
    const list = View_T.f_create(ListContainer_T);
    list.touchChildren = true;
    list.f_itemRenderer = renderer;
    list.f_itemWidth = itemWidth;
    list.f_itemHeight = itemHeight;
    // The data comes last, so that the renderer and the item size are already known when it
    // arrives.
    list.f_datas = data;
    return list;
  }

  /**
   * By default, the player can scroll vertically if the content is higher than the list, and never
   * horizontally.
   */
  f_createList(
    width: number,
    height: number,
    verticalPolicy: string = ScrollPolicy_T.$_AUTO,
    horizontalPolicy: string = ScrollPolicy_T.$_OFF,
    layout: number = List_T.$_VERTICAL,
  ): List_T {
    const list = create(List_T, 0, 0, width, height);
    list.touchChildren = true;
    list.f_scrollPolicyV = verticalPolicy;
    list.f_scrollPolicyH = horizontalPolicy;
    list.f_layout = layout;
    return list;
  }

  f_createListSlider(width: number, height: number, listWidth: number, listHeight: number): ListSlider_T {
    const slider = create(ListSlider_T, 0, 0, width, height);
    slider.touchChildren = true;
    // The list has a size of its own, separate from the size of the slider passed to `create`.
    slider.$_listWidth = listWidth;
    slider.$_listHeight = listHeight;
    return slider;
  }

  f_createCheckBox(backSkin: string, selectIconSkin: string, color: number = Color_T.$_WHITE, size = 18): CheckBox_T {
    // No size is passed, so the box keeps the 13 by 13 from `CheckBox_T.f_start`. The colour and
    // font size are for the label, whose text the caller sets with `f_text`.
    const box = View_T.f_create(CheckBox_T);
    box.f_label.f_color = color;
    box.f_label.f_size = size;
    box.f_setStyle(StyleName_T.$_UP_BACK_SKIN, backSkin);
    box.f_setStyle(StyleName_T.$_SELECT_ICON_SKIN, selectIconSkin);
    return box;
  }

  /**
   * Rows come before columns and vertical before horizontal padding, the reverse of the usual x, y
   * order.
   */
  f_createBoxContainer(rows: number, columns: number, verticalPadding = 0, horizontalPadding = 0): BoxContainer_T {
    return BoxContainer_T.f_createSelf(rows, columns, verticalPadding, horizontalPadding);
  }

  f_createTab(): Tab_T {
    return View_T.f_create(Tab_T);
  }

  f_createAnimation(): Animation_T {
    return View_T.f_create(Animation_T);
  }
}

/**
 * Replaces the size that the component got in `f_start`, such as the 100 by 100 of a container.
 * Negative values are passed on unchanged, because images use them to mean the size of their
 * picture.
 */
function create<T extends View_T>(type: new () => T, x: number, y: number, width: number, height: number): T {
  const component = View_T.f_create(type);
  component.f_setSize(width, height);
  component.f_move(x, y);
  return component;
}
