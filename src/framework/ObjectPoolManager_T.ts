import {
  Bitmap,
  Container,
  DisplayObject,
  HttpRequest,
  ImageDecoder,
  Point,
  Shape,
  Sound,
  Sprite,
  TextField,
  Texture,
} from '../engine';
import { ByteArrayExtend_T } from './ByteArrayExtend_T';
import { LogType_T } from './LogType_T';
import { Manager_T } from './Manager_T';
import { ObjectUtil_T } from './util/ObjectUtil_T';
import type { Poolable } from './util/PoolType_T';

type Class<T = object> = new () => T;

/** Unused objects of one class, oldest first. An object is never contained twice. */
class IdleObjects {
  private readonly known = new Set<object>();
  private readonly list: object[] = [];
  /** Index of the oldest unused object. The entries before it have been taken and are still in the list. */
  private first = 0;

  get size(): number {
    return this.known.size;
  }
  has(o: object): boolean {
    return this.known.has(o);
  }
  add(o: object): void {
    if (this.has(o)) return;
    this.known.add(o);
    this.list.push(o);
  }
  take(): object | undefined {
    if (!this.size) return undefined;
    const o = this.list[this.first++];
    this.known.delete(o);
    // Remove taken entries only occasionally, because shifting the array each time would cost more than creating a new
    // object.
    if (this.first >= this.size) {
      this.list.splice(0, this.first);
      this.first = 0;
    }
    return o;
  }
}

/**
 * Keeps unused objects for reuse, by class. Objects of the framework reset themselves (`Poolable`); engine objects are
 * reset by the methods of this class.
 */
export class ObjectPoolManager_T {
  /** Maximum number of unused objects per class. */
  readonly $_MAX_NUM = 200;
  /** Unused objects by class. A class has an entry once an object of it has been requested. */
  $_objects = new Map<Class, IdleObjects>();

  /** Takes the oldest unused object of the class, or returns undefined. */
  private take<T extends object>(type: Class<T>): T | undefined {
    const pool = this.$_objects.get(type);
    if (!pool) this.$_objects.set(type, new IdleObjects());
    return pool?.take() as T | undefined;
  }
  /**
   * Returns the pool for an object. Returns undefined if the pool is full, or if no object of this exact class was ever
   * requested. `f_push` disposes objects without a pool. For an object that is already in the pool, returns the pool
   * even if it is full, because that object must not be disposed.
   */
  private poolFor(o: object): IdleObjects | undefined {
    const pool = this.$_objects.get(o.constructor as Class);
    return pool && (pool.size < this.$_MAX_NUM || pool.has(o)) ? pool : undefined;
  }

  f_create<T extends Poolable>(type: Class<T>): T {
    const idle = this.take(type);
    if (!idle) return new type();
    idle.f_reuse();
    return idle;
  }

  f_push(o: Poolable | null | undefined): void {
    if (!o) return;
    ObjectUtil_T.f_checkAnyE(o);
    const pool = this.poolFor(o);
    if (pool) {
      if (o instanceof DisplayObject) this.f_pushDisplayObject(o);
      o.f_unuse();
      pool.add(o);
    } else {
      if (o instanceof DisplayObject) ObjectUtil_T.f_removeDisplayCite(o);
      o.f_dispose();
    }
  }

  f_createSprite(): Sprite {
    return this.take(Sprite) ?? untouchable(new Sprite());
  }
  f_pushSprite(o: Sprite | null | undefined): void {
    this.pushDisplay(o, Sprite);
  }

  f_createShape(): Shape {
    return this.take(Shape) ?? new Shape();
  }
  f_pushShape(o: Shape | null | undefined): void {
    this.pushDisplay(o, Shape);
  }

  f_createDisplayObjectContainer(): Container {
    return this.take(Container) ?? untouchable(new Container());
  }
  f_pushDisplayObjectContainer(o: Container | null | undefined): void {
    this.pushDisplay(o, Container);
  }

  f_createBitmap(): Bitmap {
    return this.take(Bitmap) ?? new Bitmap();
  }
  f_pushBitmap(o: Bitmap | null | undefined): void {
    if (o) o.texture = null;
    this.pushDisplay(o, Bitmap);
  }

  f_createTextField(): TextField {
    const idle = this.take(TextField);
    return idle ? Object.assign(idle, PLAIN_TEXT) : new TextField();
  }
  f_pushTextField(o: TextField | null | undefined): void {
    this.pushDisplay(o, TextField);
  }

  f_createSound(): Sound {
    return this.take(Sound) ?? new Sound();
  }
  f_pushSound(o: Sound | null | undefined): void {
    if (!o) return;
    ObjectUtil_T.f_checkAnyE(o);
    this.checkClass(o, Sound);
    this.pushPlain(o);
  }

  /**
   * Always creates a new texture. If textures were reused, a bitmap that still has an old one would show another
   * picture. So `f_pushTexture` frees the image of the texture and does not keep the texture.
   */
  f_createTexture(...args: ConstructorParameters<typeof Texture>): Texture {
    return new Texture(...args);
  }
  f_pushTexture(o: Texture | null | undefined): void {
    o?.dispose();
  }

  f_createHttpRequest(): HttpRequest {
    return this.take(HttpRequest) ?? new HttpRequest();
  }
  f_pushHttpRequest(o: HttpRequest | null | undefined): void {
    this.pushPlain(o);
  }

  f_createImageLoader(): ImageDecoder {
    return this.take(ImageDecoder) ?? new ImageDecoder();
  }
  f_pushImageLoader(o: ImageDecoder | null | undefined): void {
    this.pushPlain(o);
  }

  f_createByteArray(): ByteArrayExtend_T {
    return this.take(ByteArrayExtend_T) ?? new ByteArrayExtend_T();
  }
  f_pushByteArray(o: ByteArrayExtend_T | null | undefined): void {
    o?.clear();
    this.pushPlain(o);
  }

  f_createPoint(x = 0, y = 0): Point {
    return (this.take(Point) ?? new Point()).setTo(x, y);
  }
  f_pushPoint(o: Point | null | undefined): void {
    this.pushPlain(o);
  }

  private pushPlain(o: object | null | undefined): void {
    if (o) this.poolFor(o)?.add(o);
  }

  private pushDisplay(o: DisplayObject | null | undefined, type: Class): void {
    if (!o) return;
    o.removeFromParent();
    ObjectUtil_T.f_checkAnyE(o);
    this.checkClass(o, type);
    const pool = this.poolFor(o);
    if (pool) {
      if (o instanceof Container) {
        o.removeChildren();
        o.touchChildren = false;
      }
      if ((o instanceof Sprite || o instanceof Shape) && o.graphics.steps.length) o.graphics.clear();
      if (o instanceof Bitmap) Object.assign(o, PLAIN_BITMAP);
      if (o instanceof TextField) o.text = '';
      this.f_pushDisplayObject(o);
      pool.add(o);
    } else {
      ObjectUtil_T.f_removeDisplayCite(o);
    }
  }

  private checkClass(o: object, type: Class): void {
    if (o.constructor !== type) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, '回收对象与实际方法不符', ObjectUtil_T.f_className(o));
    }
  }

  /** Resets a display object to its initial state. */
  f_pushDisplayObject(o: DisplayObject): void {
    o.touchEnabled = false;
    o.x = 0;
    o.y = 0;
    o.scaleX = 1;
    o.scaleY = 1;
    o.skewX = 0;
    o.skewY = 0;
    o.rotation = 0;
    o.visible = true;
    o.alpha = 1;
    o.mask = null;
    o.blendMode = 'normal';
    o.anchorX = 0;
    o.anchorY = 0;
    o.filters = null;
    o.scrollRect = null;
    o.width = undefined;
    o.height = undefined;
  }

  /** Prints the size of each pool, regardless of the log level. */
  log(): void {
    let total = 0;
    for (const [type, pool] of this.$_objects) {
      console.log(`回收池：${type.name}->${pool.size}`);
      total += pool.size;
    }
    console.log(`回收池总数：${total}`);
    for (let i = 0; i < 4; i++) console.log('');
  }
  f_testCount(): void {
    for (const [type, pool] of this.$_objects) {
      if (pool.size) Manager_T.$_log.f_trace(LogType_T.$_DEBUG, type.name, pool.size);
    }
  }
}

const PLAIN_BITMAP = { scale9Grid: null, smoothing: true, fillMode: 'scale', pixelHitTest: false };

/** Properties of a new text field. Undefined sets the default value of the engine. */
const PLAIN_TEXT = {
  text: '',
  size: undefined,
  textColor: undefined,
  fontFamily: undefined,
  bold: false,
  textAlign: 'left',
  verticalAlign: 'top',
  lineSpacing: 0,
  stroke: 0,
  strokeColor: 0,
  border: false,
  borderColor: undefined,
  background: false,
  backgroundColor: undefined,
  wordWrap: true,
  type: 'dynamic',
  inputType: 'text',
  multiline: false,
  password: false,
  prompt: '',
  promptColor: undefined,
  maxChars: 0,
  restrict: null,
  width: undefined,
  height: undefined,
};

function untouchable<T extends Container>(o: T): T {
  o.touchChildren = false;
  return o;
}
