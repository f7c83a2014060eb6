/**
 * Code of the worker that decodes pictures. Its first message says that it runs and can decode. It answers each request
 * with the picture, or with null if the bytes are not a picture.
 */
const WORKER_CODE = `
onmessage = async ({ data: { id, bytes } }) => {
  const picture = await createImageBitmap(new Blob([bytes])).catch(() => null);
  postMessage({ id, picture }, picture ? [picture] : []);
};
if (self.createImageBitmap) postMessage({ isReady: true });
`;

let worker: Worker | null | undefined;
/** False until the worker runs. It stays false if the browser or the host app does not allow workers. */
let isReady = false;
let lastId = 0;
/** Callbacks of the unanswered requests, by id. They are called without an argument if the worker has failed. */
const requests = new Map<number, (picture?: ImageBitmap | null) => void>();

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
      requests.get(data.id)?.(data.picture);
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
 */
export async function decodePicture(bytes: ArrayBuffer): Promise<ImageBitmap> {
  if (worker === undefined) worker = startWorker();
  if (!worker || !isReady) return createImageBitmap(new Blob([bytes]));
  const id = ++lastId;
  worker.postMessage({ id, bytes });
  const picture = await new Promise<ImageBitmap | null | undefined>((done) => requests.set(id, done));
  if (picture === undefined) return createImageBitmap(new Blob([bytes]));
  if (!picture) throw new Error('not a picture');
  return picture;
}
