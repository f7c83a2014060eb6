import { clock } from './clock';
import { EventDispatcher, EventType, faults } from './events';
import { TextureImage } from './texture';

/** What of a WebSocket the client uses. */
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

/** The ways out of the client. Tests, and hosts without the browser's own, put theirs here. */
export const network = {
  fetch: (url: string, options: RequestInit): Promise<Response> => fetch(url, options),
  /** Takes the place of `fetch` where it is set: what it gives comes with the next tick, and nothing is an error. */
  answer: null as ((url: string, options: RequestInit) => ArrayBuffer | null) | null,
  openSocket: (url: string): SocketLike => new WebSocket(url) as SocketLike,
  decodeImage: (bytes: ArrayBuffer): TextureImage | Promise<TextureImage> => decode(bytes),
};

async function decode(bytes: ArrayBuffer): Promise<TextureImage> {
  if (typeof createImageBitmap === 'undefined') return measureImage(bytes);
  const picture = await createImageBitmap(new Blob([bytes]));
  return new TextureImage(picture, picture.width, picture.height);
}

/** Without a browser nothing is drawn, but layouts still need the size. */
export function measureImage(bytes: ArrayBuffer): TextureImage {
  const { width, height } = imageSize(new DataView(bytes));
  return new TextureImage(null, width, height);
}

/** Width and height as a PNG or JPEG file states them. */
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
  /** As announced by the server, and never below `loaded`. */
  total: number;
}

/**
 * One HTTP request after the other. Each ends in exactly one COMPLETE or IO_ERROR, unless it is aborted: then nothing
 * more comes. An answer with an error status is an IO_ERROR that has a response.
 */
export class HttpRequest extends EventDispatcher {
  responseType: 'text' | 'bytes' = 'text';
  /** It fails after so many milliseconds without progress, and gives its connection back; 0 waits for ever. */
  timeout = 10_000;
  /** A text or an ArrayBuffer as asked for; none before the answer is whole. */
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

  /** Goes with the next request only. */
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
    if (network.answer) this.register(running, network.answer(this.#url, options));
    else void this.exchange(running, options);
  }

  /** Ends the request and lets go of its answer. */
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

  private async exchange(running: AbortController, options: RequestInit): Promise<void> {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const progressed = () => {
      clearTimeout(timer);
      if (this.timeout > 0) timer = setTimeout(() => this.finish(running, false), this.timeout);
    };
    let ok = false;
    try {
      progressed();
      const answer = await network.fetch(this.#url, options);
      progressed();
      const bytes = await this.receive(running, answer, progressed);
      if (this.#running !== running) return;
      this.fill(answer.status, bytes);
      ok = answer.ok;
    } catch {
      // Not reached or cut off: the event says so.
    } finally {
      clearTimeout(timer);
      this.finish(running, ok);
    }
  }

  private register(running: AbortController, bytes: ArrayBuffer | null): void {
    const arrive = () => {
      clock.stop(arrive);
      if (this.#running === running && bytes) this.fill(200, bytes);
      this.finish(running, !!bytes);
    };
    clock.start(arrive);
  }
  private fill(status: number, bytes: ArrayBuffer): void {
    this.status = status;
    this.response = this.responseType === 'text' ? new TextDecoder().decode(bytes) : bytes;
  }

  private async receive(running: AbortController, answer: Response, progressed: () => void): Promise<ArrayBuffer> {
    const chunks: Uint8Array<ArrayBuffer>[] = [];
    // The announced length of a compressed answer is not that of its content.
    const length = answer.headers.get('content-encoding') ? 0 : Number(answer.headers.get('content-length'));
    let loaded = 0;
    const reader = answer.body?.getReader();
    while (reader && this.#running === running) {
      const { value, done } = await reader.read();
      if (done || this.#running !== running) break;
      chunks.push(value);
      loaded += value.length;
      progressed();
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

  /** A request that has been aborted, replaced or has timed out meanwhile is no longer the running one. */
  private finish(running: AbortController, ok: boolean): void {
    if (this.#running !== running) return;
    this.end();
    this.emit(ok ? EventType.COMPLETE : EventType.IO_ERROR);
  }
}

/** Makes an image of a file's bytes or of what stands at an address. Ends as a request does. */
export class ImageDecoder extends EventDispatcher {
  image: TextureImage | null = null;
  #request = new HttpRequest();
  #turn = 0;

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

  /** Nothing more comes of what is under way, and an image that has come is let go. */
  cancel(): void {
    this.#turn++;
    this.image = null;
    this.#request.abort();
  }

  private decodeBytes(bytes: ArrayBuffer): void {
    const turn = this.#turn;
    const settle = (image: TextureImage | null) => {
      if (turn !== this.#turn) image?.free();
      else {
        this.image = image;
        this.emit(image ? EventType.COMPLETE : EventType.IO_ERROR);
      }
    };
    try {
      const made = network.decodeImage(bytes);
      if (made instanceof TextureImage) settle(made);
      else made.then(settle, () => settle(null));
    } catch {
      settle(null);
    }
  }
}

const OPEN = 1;

/**
 * A WebSocket of binary frames that can be connected again and again. Raises 'open', 'message' with an ArrayBuffer,
 * 'close' and IO_ERROR; a failure may raise both of the latter. After `close` nothing more comes.
 */
export class SocketClient extends EventDispatcher {
  #socket: SocketLike | null = null;

  get connected(): boolean {
    return this.#socket?.readyState === OPEN;
  }

  /** Throws when the address is not one that a socket can be opened for. */
  connect(url: string): void {
    this.close();
    const socket = network.openSocket(url);
    this.#socket = socket;
    socket.binaryType = 'arraybuffer';
    // The handlers stay on a socket that was given up, since some raise an error unheard when closed too early.
    const raise = (type: string, data?: unknown) => {
      if (this.#socket === socket) this.emit(type, data);
    };
    socket.onopen = () => raise('open');
    socket.onclose = () => raise('close');
    socket.onerror = () => raise(EventType.IO_ERROR);
    socket.onmessage = ({ data }) => {
      if (data instanceof ArrayBuffer) raise('message', data);
      else faults.report(`socket ${url}`, new Error('a frame that is not binary'));
    };
  }

  /** Throws while not connected. On a line that is just being lost it goes nowhere: 'close' comes soon. */
  send(data: ArrayBuffer): void {
    if (!this.#socket) throw new Error('not connected');
    if (this.#socket.readyState <= OPEN) this.#socket.send(data);
  }

  close(): void {
    const socket = this.#socket;
    this.#socket = null;
    socket?.close();
  }
}
