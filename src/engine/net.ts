import { clock } from './clock';
import { EventDispatcher, EventType, faults } from './events';
import { decodePicture } from './pictureDecoder';
import { TextureImage } from './texture';

/** The part of the WebSocket interface that the client uses. */
export interface SocketLike {
  binaryType: string;
  readonly readyState: number;
  onopen: (() => void) | null;
  onmessage: ((event: { data: unknown }) => void) | null;
  onclose: (() => void) | null;
  onerror: (() => void) | null;
  send(data: ArrayBuffer): void;
  close(): void;
}

/** Access to the network. Tests and environments without browser functions replace these members. */
export const network = {
  fetch: (url: string, options: RequestInit): Promise<Response> => fetch(url, options),
  /** If set, replaces `fetch`. The response arrives in the next frame; null counts as a network error. */
  answer: null as ((url: string, options: RequestInit) => ArrayBuffer | null) | null,
  openSocket: (url: string): SocketLike => new WebSocket(url) as SocketLike,
  decodeImage: (bytes: ArrayBuffer): TextureImage | Promise<TextureImage> => decode(bytes),
};

async function decode(bytes: ArrayBuffer): Promise<TextureImage> {
  if (typeof createImageBitmap === 'undefined') return measureImage(bytes);
  const picture = await decodePicture(bytes);
  return new TextureImage(picture, picture.width, picture.height);
}

/**
 * Creates an image that has a size but no pixels. Layouts need the size even where images cannot be decoded, as in
 * tests.
 */
export function measureImage(bytes: ArrayBuffer): TextureImage {
  const { width, height } = imageSize(new DataView(bytes));
  return new TextureImage(null, width, height);
}

/** Reads width and height from the header of a PNG or JPEG file. */
function imageSize(file: DataView): { width: number; height: number } {
  if (file.getUint32(0) === 0x89504e47) return { width: file.getUint32(16), height: file.getUint32(20) };
  if (file.getUint16(0) !== 0xffd8) throw new Error('neither PNG nor JPEG');
  for (let at = 2; ; at += 2 + file.getUint16(at + 2)) {
    const marker = file.getUint16(at);
    const isFrameHeader = marker >= 0xffc0 && marker <= 0xffcf && ![0xffc4, 0xffc8, 0xffcc].includes(marker);
    if (isFrameHeader) return { width: file.getUint16(at + 7), height: file.getUint16(at + 5) };
  }
}

export interface Progress {
  loaded: number;
  /** Length of the response according to the server, but at least `loaded`. Both are in bytes. */
  total: number;
}

/**
 * Sends HTTP requests, one at a time. Each request ends with exactly one COMPLETE or IO_ERROR, unless it is aborted. A
 * response with an error status raises IO_ERROR, but `response` is still set.
 */
export class HttpRequest extends EventDispatcher {
  responseType: 'text' | 'bytes' = 'text';
  /** The request fails after this many milliseconds without progress. 0 disables the timeout. */
  timeout = 10_000;
  /** Response as a string or an ArrayBuffer, depending on `responseType`. Null until it is complete. */
  response: string | ArrayBuffer | null = null;
  status = 0;
  #url = '';
  #method = 'GET';
  #headers: Record<string, string> = {};
  #running: AbortController | null = null;

  get url(): string {
    return this.#url;
  }

  open(url: string, method: 'GET' | 'POST' = 'GET'): void {
    this.abort();
    this.#url = url;
    this.#method = method;
  }

  /** Sets a header for the next request only. */
  setHeader(name: string, value: string): void {
    this.#headers[name] = value;
  }

  send(body?: string | ArrayBuffer): void {
    this.abort();
    const headers = this.#headers;
    this.#headers = {};
    const running = new AbortController();
    this.#running = running;
    const options = { method: this.#method, headers, body, signal: running.signal };
    if (network.answer) this.deliverInNextFrame(running, network.answer(this.#url, options));
    else void this.fetchResponse(running, options);
  }

  /** Cancels the request without an event and drops the response. */
  abort(): void {
    this.end();
    this.response = null;
    this.status = 0;
  }

  private end(): void {
    const running = this.#running;
    this.#running = null;
    running?.abort();
  }

  private async fetchResponse(running: AbortController, options: RequestInit): Promise<void> {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const restartTimeout = () => {
      clearTimeout(timer);
      if (this.timeout > 0) timer = setTimeout(() => this.finish(running, false), this.timeout);
    };
    let ok = false;
    try {
      restartTimeout();
      const answer = await network.fetch(this.#url, options);
      restartTimeout();
      const bytes = await this.readBody(running, answer, restartTimeout);
      if (this.#running !== running) return;
      this.setResponse(answer.status, bytes);
      ok = answer.ok;
    } catch {
      // The network error is reported by the IO_ERROR event below.
    } finally {
      clearTimeout(timer);
      this.finish(running, ok);
    }
  }

  private deliverInNextFrame(running: AbortController, bytes: ArrayBuffer | null): void {
    const deliver = () => {
      clock.stop(deliver);
      if (this.#running === running && bytes) this.setResponse(200, bytes);
      this.finish(running, !!bytes);
    };
    clock.start(deliver);
  }
  private setResponse(status: number, bytes: ArrayBuffer): void {
    this.status = status;
    this.response = this.responseType === 'text' ? new TextDecoder().decode(bytes) : bytes;
  }

  private async readBody(running: AbortController, answer: Response, restartTimeout: () => void): Promise<ArrayBuffer> {
    const chunks: Uint8Array<ArrayBuffer>[] = [];
    // For compressed responses, Content-Length is the compressed size and cannot be used for the progress.
    const length = answer.headers.get('content-encoding') ? 0 : Number(answer.headers.get('content-length'));
    let loaded = 0;
    const reader = answer.body?.getReader();
    while (reader && this.#running === running) {
      const { value, done } = await reader.read();
      if (done || this.#running !== running) break;
      chunks.push(value);
      loaded += value.length;
      restartTimeout();
      this.emit(EventType.PROGRESS, { loaded, total: Math.max(length, loaded) } satisfies Progress);
    }
    if (chunks.length === 1 && chunks[0].buffer.byteLength === loaded) return chunks[0].buffer;
    const whole = new Uint8Array(loaded);
    for (let at = 0; chunks.length; ) {
      const chunk = chunks.shift() as Uint8Array;
      whole.set(chunk, at);
      at += chunk.length;
    }
    return whole.buffer;
  }

  /** Raises the last event of a request, unless the request has been aborted, replaced or timed out in the meantime. */
  private finish(running: AbortController, ok: boolean): void {
    if (this.#running !== running) return;
    this.end();
    this.emit(ok ? EventType.COMPLETE : EventType.IO_ERROR);
  }
}

/** Decodes an image from bytes or from a URL. Ends with COMPLETE or IO_ERROR, like `HttpRequest`. */
export class ImageDecoder extends EventDispatcher {
  image: TextureImage | null = null;
  #request = new HttpRequest();
  #generation = 0;

  constructor() {
    super();
    this.#request.responseType = 'bytes';
    this.#request.on(EventType.COMPLETE, () => this.decodeBytes(this.#request.response as ArrayBuffer));
    this.#request.on(EventType.IO_ERROR, () => this.emit(EventType.IO_ERROR));
  }

  decode(source: ArrayBuffer | string): void {
    this.cancel();
    if (typeof source === 'string') {
      this.#request.open(source);
      this.#request.send();
    } else this.decodeBytes(source);
  }

  /** Cancels the running operation without an event and drops the image. */
  cancel(): void {
    this.#generation++;
    this.image = null;
    this.#request.abort();
  }

  private decodeBytes(bytes: ArrayBuffer): void {
    const generation = this.#generation;
    const finish = (image: TextureImage | null) => {
      if (generation !== this.#generation) image?.free();
      else {
        this.image = image;
        this.emit(image ? EventType.COMPLETE : EventType.IO_ERROR);
      }
    };
    try {
      const result = network.decodeImage(bytes);
      if (result instanceof TextureImage) finish(result);
      else result.then(finish, () => finish(null));
    } catch {
      finish(null);
    }
  }
}

const OPEN = 1;

/**
 * WebSocket for binary messages that can be connected repeatedly. Raises 'open', 'message' with an ArrayBuffer, 'close'
 * and IO_ERROR. A failure may raise both 'close' and IO_ERROR. After a call of `close`, no more events follow.
 */
export class SocketClient extends EventDispatcher {
  #socket: SocketLike | null = null;

  get connected(): boolean {
    return this.#socket?.readyState === OPEN;
  }

  /** Throws if the URL is invalid. */
  connect(url: string): void {
    this.close();
    const socket = network.openSocket(url);
    this.#socket = socket;
    socket.binaryType = 'arraybuffer';
    // Do not remove these handlers when the socket is closed. Some sockets raise an error if they are closed while
    // connecting, and without a handler it would be an unhandled exception.
    const raise = (type: string, data?: unknown) => {
      if (this.#socket === socket) this.emit(type, data);
    };
    socket.onopen = () => raise('open');
    socket.onclose = () => raise('close');
    socket.onerror = () => raise(EventType.IO_ERROR);
    socket.onmessage = ({ data }) => {
      if (data instanceof ArrayBuffer) raise('message', data);
      else faults.report(`socket ${url}`, new Error('received a message that is not binary'));
    };
  }

  /** Throws if the connection has not been opened yet. If it is closing or has been lost, the data are dropped. */
  send(data: ArrayBuffer): void {
    if (!this.#socket) throw new Error('not connected: call connect first');
    if (this.#socket.readyState <= OPEN) this.#socket.send(data);
  }

  close(): void {
    const socket = this.#socket;
    this.#socket = null;
    socket?.close();
  }
}
