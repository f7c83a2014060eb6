// Loads the scripts of the manifest in order and starts the game. The game requests the late scripts itself.
{
  const load = (path) =>
    new Promise((done, failed) => {
      const script = document.createElement('script');
      script.type = 'module';
      // The scripts are downloaded in parallel, but run in order.
      script.async = false;
      script.src = path;
      script.onload = done;
      script.onerror = () => failed(new Error(`${path} cannot be loaded`));
      document.head.append(script);
    });

  const readManifest = async () => {
    const answer = await fetch(`./manifest.json?v=${Math.random()}`);
    if (!answer.ok) throw new Error(`manifest.json cannot be loaded: ${answer.status}`);
    return answer.json();
  };

  /**
   * Downloads a file into the browser's cache and calls `moved` for each part that arrives, so that a slow download is not
   * restarted while it makes progress.
   */
  const bring = async (path, moved) => {
    const answer = await fetch(path);
    if (!answer.ok) throw new Error(`${path} cannot be loaded: ${answer.status}`);
    const pieces = answer.body.getReader();
    while (!(await pieces.read()).done) moved();
  };

  const LONGEST_WAIT = 15_000;
  const loadAgain = async (path, moved, attempt = 0) => {
    // Browsers remember failed modules by URL, so use a different URL for each attempt.
    const address = attempt ? `${path}?${attempt}` : path;
    try {
      await bring(address, moved);
      await load(address);
    } catch (error) {
      console.log(String(error));
      const { late = [path] } = await readManifest().catch(() => ({}));
      // The file belongs to an older release that has been replaced, so reload the page.
      if (!late.includes(path)) location.reload();
      await new Promise((done) => setTimeout(done, Math.min(500 * 2 ** attempt, LONGEST_WAIT)));
      await loadAgain(path, moved, attempt + 1);
    }
  };

  const start = async () => {
    if (!globalThis.Config || !globalThis.version) throw new Error('The settings cannot be loaded');
    globalThis.startMoves();
    const { initial, game, late = [] } = await readManifest();
    globalThis.startMoves();
    const first = [...initial, ...game].filter((path) => !late.includes(path));
    await Promise.all(first.map((path) => bring(path, globalThis.startMoves)));
    await Promise.all(first.map(load));
    // The game sets the further marks of the start-up, up to "start 10".
    performance.mark('start 1');
    const loadLate = (moved) => Promise.all(late.map((path) => loadAgain(path, moved)));
    await globalThis.startGame(document.getElementById('player'), late.length ? loadLate : undefined);
    history.replaceState(null, '');
    globalThis.cleanLoading();
  };

  // The game also calls this function, when the player has entered it.
  globalThis.cleanLoading = () => document.getElementById('loading')?.remove();

  if (!globalThis.isTooOld) start().catch(globalThis.startFailed);
}
