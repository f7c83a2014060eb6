import { EventDispatcher, faults } from './events';

/** Texts by name. */
export interface TextStore {
  get(name: string): string | null;
  set(name: string, text: string): void;
  remove(name: string): void;
  clear(): void;
}

/** Over a storage of the page. Where there is none, or the user forbids it, texts last as long as the page. */
export function textStore(open: () => Storage): TextStore {
  const memory = new Map<string, string>();
  let page: Storage | null = null;
  try {
    page = open();
  } catch {
    // Not a browser, or one that keeps nothing.
  }
  return {
    get: (name) => (page ? page.getItem(name) : (memory.get(name) ?? null)),
    set(name, text) {
      try {
        if (page) page.setItem(name, text);
        else memory.set(name, text);
      } catch (error) {
        faults.report(`"${name}" is not stored`, error);
      }
    },
    remove: (name) => (page ? page.removeItem(name) : void memory.delete(name)),
    clear: () => (page ?? memory).clear(),
  };
}

/** Kept on the device. */
export const deviceStore = textStore(() => localStorage);

/** What an application that shows the client in a web view puts into the page. */
export interface HostApp {
  call(name: string, text: string): void;
}

const callbacks = new Map<string, (text: string) => void>();

/**
 * Named calls to the application around the page and named callbacks from it, each with one text. It offers the global
 * `hostApp.call(name, text)` and answers through the global `hostCallback(name, text)`.
 */
export const bridge = {
  /** Does nothing in a page of its own. */
  call(name: string, text = ''): void {
    (globalThis as { hostApp?: HostApp }).hostApp?.call(name, text);
  },
  /** A name has one callback, the last. */
  on(name: string, fun: (text: string) => void, thisObject?: unknown): void {
    callbacks.set(name, fun.bind(thisObject));
  },
};

Object.assign(globalThis, {
  hostCallback(name: string, text: string): void {
    try {
      callbacks.get(name)?.(text);
    } catch (error) {
      faults.report(`host callback ${name}`, error);
    }
  },
});

/** Returns whether the text is on the clipboard. */
export function copyText(text: string): boolean {
  if (typeof document === 'undefined') return false;
  const field = document.createElement('textarea');
  field.value = text;
  // Read-only keeps the keyboard of a phone down.
  field.readOnly = true;
  field.style.cssText = 'position:fixed;top:0;opacity:0';
  document.body.append(field);
  field.select();
  field.setSelectionRange(0, text.length);
  const copied = document.execCommand('copy');
  field.remove();
  return copied;
}

export interface KeyPress {
  keyCode: number;
  shift: boolean;
  /** The key went into a text that is being edited. */
  fromInput: boolean;
}

/** Raises 'keyDown' and 'keyUp' with a KeyPress. */
export const keys = new EventDispatcher();

if (typeof document !== 'undefined') {
  const forward = (type: string) => (e: KeyboardEvent) => {
    const fromInput = e.target instanceof HTMLInputElement || e.target instanceof HTMLTextAreaElement;
    keys.emit(type, { keyCode: e.keyCode, shift: e.shiftKey, fromInput } satisfies KeyPress);
  };
  document.addEventListener('keydown', forward('keyDown'));
  document.addEventListener('keyup', forward('keyUp'));
}

export function reloadPage(): void {
  globalThis.location?.reload();
}

/** The system's name as the browser tells it. */
export function systemOf(userAgent: string, touchPoints: number): string {
  // An iPad calls itself a Macintosh, which has no touch screen.
  if (/iPhone|iPad|iPod/.test(userAgent) || (/Macintosh/.test(userAgent) && touchPoints > 1)) return 'iOS';
  // Android's agent also says "Linux".
  return ['Android', 'Windows', 'Macintosh', 'Linux'].find((name) => userAgent.includes(name)) ?? 'unknown';
}

const browser = globalThis.navigator as Navigator | undefined;
export const systemName = systemOf(browser?.userAgent ?? '', browser?.maxTouchPoints ?? 0);
export const isMobile = systemName === 'iOS' || systemName === 'Android';
