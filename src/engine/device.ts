import { EventDispatcher, faults } from './events';

/** Key-value store for strings. */
export interface TextStore {
  get(name: string): string | null;
  set(name: string, text: string): void;
  remove(name: string): void;
  clear(): void;
}

/**
 * Wraps localStorage or sessionStorage. If the storage is missing or blocked, the values are kept in memory until the
 * page closes.
 */
export function textStore(open: () => Storage): TextStore {
  const memory = new Map<string, string>();
  let storage: Storage | null = null;
  try {
    storage = open();
  } catch {
    // Not running in a browser, or the browser blocks the storage.
  }
  return {
    get: (name) => (storage ? storage.getItem(name) : (memory.get(name) ?? null)),
    set(name, text) {
      try {
        if (storage) storage.setItem(name, text);
        else memory.set(name, text);
      } catch (error) {
        faults.report(`"${name}" could not be stored`, error);
      }
    },
    remove: (name) => (storage ? storage.removeItem(name) : void memory.delete(name)),
    clear: () => (storage ?? memory).clear(),
  };
}

/** Persistent store on the device. */
export const deviceStore = textStore(() => localStorage);

/** Object that a native application injects into the page when it shows the client in a web view. */
export interface HostApp {
  call(name: string, text: string): void;
}

const callbacks = new Map<string, (text: string) => void>();

/**
 * Connects the client with the native application around the page. The client calls `hostApp.call(name, text)`, and the
 * application calls the global function `hostCallback(name, text)`.
 */
export const bridge = {
  /** Does nothing if the page is not inside an application. */
  call(name: string, text = ''): void {
    (globalThis as { hostApp?: HostApp }).hostApp?.call(name, text);
  },
  /** Sets the callback for a name and replaces the previous one. */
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

/** Copies a text to the clipboard. Returns false if the browser refuses. */
export function copyText(text: string): boolean {
  if (typeof document === 'undefined') return false;
  const field = document.createElement('textarea');
  field.value = text;
  // A read-only field does not open the keyboard of a phone.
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
  /** True if the key was pressed in a text box. */
  fromInput: boolean;
}

/** Raises 'keyDown' and 'keyUp' with a `KeyPress` as data. */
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

/** Returns the name of the operating system according to the browser. */
export function systemOf(userAgent: string, touchPoints: number): string {
  // iPads report themselves as "Macintosh", but real Macs have no touch screen.
  if (/iPhone|iPad|iPod/.test(userAgent) || (/Macintosh/.test(userAgent) && touchPoints > 1)) return 'iOS';
  // The user agent of Android also contains "Linux", so test for Android first.
  return ['Android', 'Windows', 'Macintosh', 'Linux'].find((name) => userAgent.includes(name)) ?? 'unknown';
}

const browser = globalThis.navigator as Navigator | undefined;
export const systemName = systemOf(browser?.userAgent ?? '', browser?.maxTouchPoints ?? 0);
export const isMobile = systemName === 'iOS' || systemName === 'Android';
