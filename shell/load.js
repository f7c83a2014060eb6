// Loads the scripts of the manifest in their order and starts the game, which asks for the late ones itself.
{
  const load = (path) =>
    new Promise((done, failed) => {
      const script = document.createElement('script');
      script.type = 'module';
      // They load side by side and run one after another.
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

  /** Fills the browser's cache and tells of each piece that comes: on a slow line nothing is begun anew that still moves. */
  const bring = async (path, moved) => {
    const answer = await fetch(path);
    if (!answer.ok) throw new Error(`${path} cannot be loaded: ${answer.status}`);
    const pieces = answer.body.getReader();
    while (!(await pieces.read()).done) moved();
  };

  const LONGEST_WAIT = 15_000;
  const loadAgain = async (path, moved, attempt = 0) => {
    // Browsers remember that a module has failed, but not under another address.
    const address = attempt ? `${path}?${attempt}` : path;
    try {
      await bring(address, moved);
      await load(address);
    } catch (error) {
      console.log(String(error));
      const { late = [path] } = await readManifest().catch(() => ({}));
      // A new release has taken its place.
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
    // Start-up goes on marking its stages, up to "start 10".
    performance.mark('start 1');
    const loadLate = (moved) => Promise.all(late.map((path) => loadAgain(path, moved)));
    await globalThis.startGame(document.getElementById('player'), late.length ? loadLate : undefined);
    history.replaceState(null, '');
    globalThis.cleanLoading();
  };

  // The game calls it, too, once the player is in.
  globalThis.cleanLoading = () => document.getElementById('loading')?.remove();

  if (!globalThis.isTooOld) start().catch(globalThis.startFailed);
}
