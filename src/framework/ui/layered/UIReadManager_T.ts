import { Rect } from '../../../engine';
import { ByteArrayExtend_T } from '../../ByteArrayExtend_T';
import { i8, i16, row, text, u8 } from '../../layout';
import { Manager_T } from '../../Manager_T';
import { ButtonIcon_T } from './ButtonIcon_T';
import { ButtonIconSelected_T } from './ButtonIconSelected_T';
import { ButtonImage_T } from './ButtonImage_T';
import type { CanvasModel_T } from './CanvasModel_T';
import type { Component_T } from './Component_T';
import { ComponentType_T, LayerID_T, UIVersion_T } from './ComponentConst';
import { Container_T } from './Container_T';
import { Image_T } from './Image_T';
import { ImageRemote_T } from './ImageRemote_T';
import { Text_T } from './Text_T';
import { View_T } from './View_T';

/** Called for each component after it has been read. A container is reported after its children. */
export type ReadFun = (name: string, component: Component_T) => void;

/** For each type of component, its class and the method that reads its data. */
const TYPES = {
  [ComponentType_T.$_CONTAINER]: [Container_T, 'f_readContainer'],
  [ComponentType_T.$_TEXT]: [Text_T, 'f_readText'],
  [ComponentType_T.$_IMAGE]: [Image_T, 'f_readImage'],
  [ComponentType_T.$_BUTTON_IMAGE]: [ButtonImage_T, 'f_readButtonImage'],
  [ComponentType_T.$_BUTTON_ICON]: [ButtonIcon_T, 'f_readButtonIcon'],
  [ComponentType_T.$_BUTTON_ICON_SELECTED]: [ButtonIconSelected_T, 'f_readButtonIconSelected'],
  [ComponentType_T.$_IMAGE_REMOTE]: [ImageRemote_T, 'f_readImageRemote'],
} as const;
type ReadableType = keyof typeof TYPES;

/** Fields that all components have. Alpha, anchors and scales are in tenths. */
class Common extends row({
  name: text,
  x: i16,
  y: i16,
  width: i16,
  height: i16,
  alpha: u8,
  anchorX: u8,
  anchorY: u8,
  rotation: i16,
  scaleX: i8,
  scaleY: i8,
  layerID: i8,
}) {}

/**
 * Reads layouts. A layout is a binary description of a screen as a tree of components. A bundle file contains several
 * layouts, each preceded by its version and name.
 */
export class UIReadManager_T {
  f_createComponent(type: number): Component_T {
    if (!(type in TYPES)) throw new Error(`no layout component of type ${type}`);
    return View_T.f_create<Component_T>(TYPES[type as ReadableType][0]);
  }

  /** Reads a component with its children, and adds it to `parent`. Calls `fun` for each component. */
  f_read(
    parent: Container_T | null,
    buffer: ByteArrayExtend_T,
    version: number,
    fun: ReadFun | null = null,
    target: unknown = null,
  ): Component_T {
    const component = this.f_createComponent(buffer.readShort());
    this.f_parse(component, buffer, version, fun, target);
    fun?.call(target, component.name, component);
    parent?.f_addChild2(component);
    return component;
  }

  f_parse(
    component: Component_T,
    buffer: ByteArrayExtend_T,
    version: number,
    fun: ReadFun | null,
    target: unknown,
  ): void {
    this.f_readCommon(component, buffer, version);
    this[TYPES[component.f_type as ReadableType][1]](component as never, buffer, version, fun, target);
  }

  f_readButtonImage(button: ButtonImage_T, buffer: ByteArrayExtend_T, version: number): void {
    this.f_readStyles(button, buffer, version);
  }
  f_readContainer(
    container: Container_T,
    buffer: ByteArrayExtend_T,
    version: number,
    fun: ReadFun | null,
    target: unknown,
  ): void {
    for (let remaining = buffer.readByte(); remaining > 0; remaining--) {
      const child = this.f_read(container, buffer, version, fun, target);
      container.f_setProperty(child.name, child);
    }
    container.f_readDataComplete();
  }
  f_readImage(image: Image_T, buffer: ByteArrayExtend_T, _version: number): void {
    image.f_scale9Grid = buffer.readBoolean() ? readRect(buffer) : null;
  }
  f_readText(field: Text_T, buffer: ByteArrayExtend_T, _version: number): void {
    field.f_color = buffer.readInt();
    field.f_bold = buffer.readBoolean();
    field.f_size = buffer.readByte();
    field.f_align = buffer.readUTF();
  }
  f_readButtonIcon(button: ButtonIcon_T, buffer: ByteArrayExtend_T, version: number): void {
    this.f_readStyles(button, buffer, version);
    if (version > UIVersion_T.$_VERSION3) button.f_setIconOffset(buffer.readShort(), buffer.readShort());
  }
  f_readButtonIconSelected(button: ButtonIconSelected_T, buffer: ByteArrayExtend_T, version: number): void {
    this.f_readButtonIcon(button, buffer, version);
  }
  f_readImageRemote(_image: ImageRemote_T, _buffer: ByteArrayExtend_T, _version: number): void {}

  f_readStyles(component: Component_T, buffer: ByteArrayExtend_T, _version: number): void {
    for (let remaining = buffer.readByte(); remaining > 0; remaining--) {
      component.f_setStyle(buffer.readUTF(), buffer.readUTF());
      if (buffer.readBoolean()) component.f_setStyle(buffer.readUTF(), readRect(buffer));
    }
  }

  f_readCommon(component: Component_T, buffer: ByteArrayExtend_T, _version: number): void {
    const common = new Common();
    common.f_parse(buffer);
    component.name = common.name;
    component.f_layerID = common.layerID;
    // Containers have no layers yet. Create them now, because the following properties are set on the layers.
    if (!component.f_layers.length) component.f_autoCreateLayer(LayerID_T.f_getLayers(common.layerID).length);
    component.f_move(common.x, common.y);
    component.f_setSize(common.width, common.height);
    component.alpha = common.alpha / 10;
    component.anchorX = common.anchorX / 10;
    component.anchorY = common.anchorY / 10;
    component.rotation = common.rotation;
    component.scaleX = common.scaleX / 10;
    component.scaleY = common.scaleY / 10;
  }

  /** Copies the layouts of a bundle file into the store. */
  f_readUIData(data: ArrayBuffer | Uint8Array, store: CanvasModel_T): void {
    const bundle = Manager_T.$_pool.f_createByteArray();
    try {
      bundle.f_setArrayBuffer(data);
      while (bundle.bytesAvailable > 0) {
        const version = bundle.readUTF();
        const key = bundle.readUTF();
        const length = bundle.readShort();
        const layout = new ByteArrayExtend_T();
        // With a length of 0, `readBytes` would read all remaining bytes.
        if (length) bundle.readBytes(layout, 0, length);
        store.f_addCanvas(layout, key, version);
      }
    } finally {
      Manager_T.$_pool.f_pushByteArray(bundle);
    }
  }
}

function readRect(buffer: ByteArrayExtend_T): Rect {
  return new Rect(buffer.readShort(), buffer.readShort(), buffer.readShort(), buffer.readShort());
}
