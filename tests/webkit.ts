import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { vi } from 'vitest';
import { type GamePage, Shot } from './harness';

/** Port of the browser's driver. Tests of several checkouts can run at the same time. */
const PORT = 20_000 + (process.pid % 10_000);
/** The browser is stopped after this time. */
const MAX_SECONDS = 900;
/** Space around the page for the browser's toolbar, in pixels. */
const MARGIN = 100;

/** A page in WebKit, the browser of every iPhone. It runs on an invisible screen, and is controlled by WebDriver. */
export class WebKitPage implements Pick<GamePage, 'run' | 'tap' | 'shot' | 'close'> {
  private constructor(
    /** Address of the browser's session. */
    private readonly session: string,
    private readonly stop: () => void,
  ) {}

  static async open(url: string, width = 720, height = 1280): Promise<WebKitPage> {
    const home = mkdtempSync(join(tmpdir(), 'webkit-'));
    const screen = `-screen 0 ${width + MARGIN}x${height + MARGIN}x24`;
    const driver = ['dbus-run-session', '--', 'WebKitWebDriver', `--port=${PORT}`];
    const env = {
      ...process.env,
      HOME: home,
      // Draws without a graphics card.
      LIBGL_ALWAYS_SOFTWARE: '1',
      NO_AT_BRIDGE: '1',
      // The sandbox needs rights that containers do not have. The browser opens only our own page.
      WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
    };
    // `timeout` makes a process group. The shell ends it when this process ends, also if the tests are interrupted.
    const endsWithUs = ['sh', '-c', '"$@" & read -r _; kill 0', 'sh'];
    const command = [String(MAX_SECONDS), ...endsWithUs, 'xvfb-run', '-a', '-s', screen, ...driver];
    const browser = spawn('timeout', command, { env, stdio: ['pipe', 'ignore', 'ignore'] });
    const stop = () => {
      browser.kill();
      // The browser may still be writing there.
      rmSync(home, { recursive: true, force: true, maxRetries: 10 });
    };
    try {
      const sessions = `http://127.0.0.1:${PORT}/session`;
      const { sessionId } = await vi.waitFor(() => call('POST', sessions, { capabilities: {} }), 60_000);
      const page = new WebKitPage(`${sessions}/${sessionId}`, stop);
      const toolbar = await page.run(() => outerHeight - innerHeight);
      await call('POST', `${page.session}/window/rect`, { width, height: height + toolbar });
      await call('POST', `${page.session}/url`, { url });
      return page;
    } catch (error) {
      stop();
      throw error;
    }
  }

  run: GamePage['run'] = (job: unknown, arg?: unknown) =>
    call('POST', `${this.session}/execute/sync`, { script: `return (${job})(...arguments)`, args: [arg] });

  async tap(x: number, y: number): Promise<void> {
    const move = { type: 'pointerMove', duration: 0, x: Math.round(x), y: Math.round(y) };
    const actions = [move, { type: 'pointerDown', button: 0 }, { type: 'pointerUp', button: 0 }];
    const finger = { type: 'pointer', id: 'finger', parameters: { pointerType: 'touch' }, actions };
    await call('POST', `${this.session}/actions`, { actions: [finger] });
  }

  async shot(name: string): Promise<Shot> {
    return Shot.save(name, Buffer.from(await call('GET', `${this.session}/screenshot`), 'base64'));
  }

  async close(): Promise<void> {
    await call('DELETE', this.session).finally(this.stop);
  }
}

/** Sends a command to the browser. Commands and answers are those of the WebDriver standard. */
async function call(method: string, url: string, body?: object) {
  const response = await fetch(url, { method, body: body && JSON.stringify(body) });
  const { value } = await response.json();
  if (!response.ok) throw new Error(`${value.error}: ${value.message}`);
  return value;
}
