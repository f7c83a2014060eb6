/** Whether the browser is Safari or, on an iPhone, any other one. */
const isWebKit = globalThis.navigator?.vendor?.startsWith('Apple') ?? false;

/** Code of the worker that creates blobs. Its first message says that it runs. */
const WORKER_CODE = `
onmessage = ({ data: { id, bytes } }) => postMessage({ id, blob: new Blob([bytes]) });
postMessage({ isReady: true });
`;

let worker: Worker | null | undefined;
/** False until the worker runs. It stays false if the browser or the host app does not allow workers. */
let isReady = false;
let lastId = 0;
/** Callbacks of the unanswered requests, by id. They are called without an argument if the worker has failed. */
const requests = new Map<number, (blob?: Blob) => void>();

function startWorker(): Worker | null {
  try {
    const url = URL.createObjectURL(new Blob([WORKER_CODE], { type: 'text/javascript' }));
    const started = new Worker(url);
    started.onmessage = ({ data }) => {
      if (data.isReady) {
        isReady = true;
        URL.revokeObjectURL(url);
        return;
      }
      requests.get(data.id)?.(data.blob);
      requests.delete(data.id);
    };
    started.onerror = () => {
      isReady = false;
      for (const done of requests.values()) done();
      requests.clear();
    };
    return started;
  } catch {
    return null;
  }
}

/**
 * Decodes a PNG or JPEG file. The promise is rejected if the bytes are not a picture.
 *
 * The decoder of browsers needs a `Blob`, and creating one blocks the thread until another process has answered. A
 * window can have dozens of pictures, so a worker does this. Until the worker is ready, the main thread does it.
 *
 * The worker must not decode the pictures as well: WebKit cannot draw a picture with WebGL that comes from a worker.
 */
export async function decodePicture(bytes: ArrayBuffer): Promise<ImageBitmap | HTMLImageElement> {
  const blob = (await createBlobInWorker(bytes)) ?? new Blob([bytes]);
  return isWebKit ? decodeElement(blob) : createImageBitmap(blob);
}

/**
 * WebKit keeps an `ImageBitmap` on the graphics card. To draw it with WebGL, it waits for the card and copies the
 * picture back. It need not do this with an image element. In Chromium, image elements are slower.
 */
async function decodeElement(blob: Blob): Promise<HTMLImageElement> {
  const picture = new Image();
  picture.src = URL.createObjectURL(blob);
  try {
    await picture.decode();
  } finally {
    URL.revokeObjectURL(picture.src);
  }
  return picture;
}

/** Resolves to undefined if the worker is not ready or has failed. */
async function createBlobInWorker(bytes: ArrayBuffer): Promise<Blob | undefined> {
  if (worker === undefined) worker = startWorker();
  if (!worker || !isReady) return undefined;
  const id = ++lastId;
  worker.postMessage({ id, bytes });
  return new Promise((done) => requests.set(id, done));
}
