/*
 * Copies and pastes text through the host app's bridge.
 */
import { bridge } from '../engine';
import { HostAppSDK } from './HostAppSDK';

export class PelaskSDK extends HostAppSDK {
  override f_copy(text: string): boolean {
    bridge.call('copy', text);
    return true;
  }
  override f_getPaste(done: (text: string) => void): void {
    let pending: typeof done | null = done;
    bridge.on('pasteCb', (text) => {
      const callback = pending;
      // Cleared before the call, so a repeated `pasteCb` cannot run `done` twice for one request.
      pending = null;
      callback?.(text);
    });
    bridge.call('paste');
  }
}
