import { Manager_T } from '../framework/Manager_T';

/** Delay in milliseconds before another attempt. */
const RETRY_DELAY = 1000;

/** Loads a channel's script. Repeats failed requests until it has loaded. */
export function loadScript(url: string, done?: (() => void) | null, attempt = 0): void {
  const script = document.createElement('script');
  script.src = `${url}${url.indexOf('?') > 0 ? '&' : '?'}loadCount=${attempt}`;
  script.onload = () => done?.();
  script.onerror = () => {
    script.remove();
    Manager_T.$_render.f_add(() => loadScript(url, done, attempt + 1), null, RETRY_DELAY, 1);
  };
  document.head.append(script);
}
